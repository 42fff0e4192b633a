namespace Zarn;

/// <summary>The values of a unit. Shares are parts of 1: 0.1 is ten per cent.</summary>
public class UnitProperty
{
    public UnitProperty() { }

    /// <summary>Reads a flat JSON object with the members' names; what is missing is 0, as in all sets.</summary>
    public UnitProperty(string json) =>
        ArmorRecoverPerSec = DataUtil.TryGetInt(PropertySet.Read(this, json), nameof(ArmorRecoverPerSec)); // whole numbers only; planes read fractions too

    /// <summary>Of the unit in the tables; a plane's id.</summary>
    public int Id { get; set; }

    /// <summary>Full hit points. The action has the present ones.</summary>
    [EfxAttr(EfxAttrUtils.Armor)] public float HP { get; set; } = 100;

    // Against the three below when this unit locks and shoots.
    [EfxAttr(EfxAttrUtils.O_DZGR)] public float AntiInterference { get; set; }

    // What it does to enemies that aim at it: their missiles turn less, their lock takes longer and needs them nearer.
    [EfxAttr(EfxAttrUtils.O_MissileTraceAngle)] public float InterferMissileAngle { get; set; }
    [EfxAttr(EfxAttrUtils.O_MissileLockSpeed)] public float InterferLockSpeed { get; set; }
    [EfxAttr(EfxAttrUtils.O_MissileLockRange)] public float InterferLockDistance { get; set; }

    /// <summary>Hit points.</summary>
    public float ArmorRecoverPerSec { get; set; }
}
