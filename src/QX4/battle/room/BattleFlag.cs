namespace Zarn;

/// <summary>A camp's flag, which planes capture.</summary>
public class BattleFlag
{
    public Camp camp;
    public BattleFlagStatus flagStatus;
    public Vector3 position;

    /// <summary>The plane that carries it; 0 while none does.</summary>
    public int hashCode;
}
