namespace Zarn;

/// <summary>The attributes of a unit. Shares range from 0 to 1: 0.1 is ten percent.</summary>
public class UnitProperty
{
    public UnitProperty() { }

    /// <summary>Reads the attributes from a flat JSON object. Missing ones become 0, as in all attribute sets.</summary>
    public UnitProperty(string json) =>
        ArmorRecoverPerSec = DataUtil.TryGetInt(PropertySet.Read(this, json), nameof(ArmorRecoverPerSec)); // whole numbers only; planes read fractions too

    /// <summary>The unit's id in the config tables; for planes the plane's id.</summary>
    public int Id { get; set; }

    /// <summary>Maximum hit points. The unit's action has the current ones.</summary>
    [EfxAttr(EfxAttrUtils.Armor)] public float HP { get; set; } = 100;

    // Against the three below when this unit locks and shoots.
    [EfxAttr(EfxAttrUtils.O_DZGR)] public float AntiInterference { get; set; }

    // What it does to enemies that aim at it: their missiles turn less, their lock takes longer and needs them nearer.
    [EfxAttr(EfxAttrUtils.O_MissileTraceAngle)] public float InterferMissileAngle { get; set; }
    [EfxAttr(EfxAttrUtils.O_MissileLockSpeed)] public float InterferLockSpeed { get; set; }
    [EfxAttr(EfxAttrUtils.O_MissileLockRange)] public float InterferLockDistance { get; set; }

    /// <summary>Hit points repaired per second.</summary>
    public float ArmorRecoverPerSec { get; set; }
}
