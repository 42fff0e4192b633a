using Zarn.QX4;

namespace Zarn;

/// <summary>The data with which scripts create units that no player controls.</summary>
[PublicApi]
public class NpcUnitCreateInfo
{
    public int aiID;
    public int hashCode;
    public int unitId;
    public int coatId;
    public UnitType unitType = UnitType.Plane;
    public Camp camp = Camp.Red;
    public Vector3 position;
    public Quaternion rotation;
    public int unitFlag;
    public int bindScore;
    public string alias = "";

    /// <summary>The data as text, for the scripts' log.</summary>
    [PublicApi]
    public string LuaToStringExt() => this.ToStringExt();
}
