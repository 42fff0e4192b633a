namespace Zarn;

/// <summary>The base of a camp's flag.</summary>
public class BattleFlagBase
{
    public BattleFlagBase() { }

    public BattleFlagBase(Camp camp, Vector3 position) => (this.camp, this.position) = (camp, position);

    public Camp camp;
    public Vector3 position;
}
