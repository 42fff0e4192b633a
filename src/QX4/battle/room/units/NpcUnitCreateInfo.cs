using Zarn.QX4;

namespace Zarn;

/// <summary>How scripts describe a unit that no player drives.</summary>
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

    /// <summary>For the scripts' log.</summary>
    public string LuaToStringExt() => this.ToStringExt();
}
