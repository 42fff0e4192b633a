namespace Zarn;

/// <summary>A camp's flag in a flag battle.</summary>
public class BattleFlag
{
    public BattleFlag() { }

    public BattleFlag(Camp camp, Vector3 position) => (this.camp, this.position) = (camp, position);

    public Camp camp;
    public BattleFlagStatus flagStatus;
    public Vector3 position;

    /// <summary>The plane that carries the flag; 0 for none.</summary>
    public int hashCode;
}
