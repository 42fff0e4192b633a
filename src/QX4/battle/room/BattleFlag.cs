namespace Zarn;

/// <summary>A camp's flag, which planes capture.</summary>
public class BattleFlag
{
    public BattleFlag() { }

    public BattleFlag(Camp camp, Vector3 position) => (this.camp, this.position) = (camp, position);

    public Camp camp;
    public BattleFlagStatus flagStatus;
    public Vector3 position;

    /// <summary>The plane that carries it; 0 while none does.</summary>
    public int hashCode;
}
