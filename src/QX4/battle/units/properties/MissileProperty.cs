namespace Zarn;

/// <summary>The values of a missile, against planes or ground targets.</summary>
public class MissileProperty
{
    public MissileProperty() { }

    public MissileProperty(string json)
    {
        var values = PropertySet.Read(this, json);
        TransmitCntOnce = DataUtil.TryGetInt(values, nameof(TransmitCntOnce), 2);
        LookCntOnce = DataUtil.TryGetInt(values, nameof(LookCntOnce), 4);
    }

    public int Id { get; set; }
    [EfxAttr(EfxAttrUtils.MissileDamage)] public float Damage { get; set; } = 20;
    public float ColliderSize { get; set; } = 10;

    // Metres a second, and how fast it gets there.
    [EfxAttr(EfxAttrUtils.MissileSpeed)] public float Speed { get; set; } = 500;
    public float SpeedUp { get; set; } = 180;

    // Seconds and metres.
    [EfxAttr(EfxAttrUtils.MissileLockSpeed)] public float LockTime { get; set; }
    [EfxAttr(EfxAttrUtils.MissileLockRange)] public float LockDistance { get; set; } = 2000;

    /// <summary>What it can lock.</summary>
    public TargetType TargetType { get; set; }

    /// <summary>Seconds of flight.</summary>
    public float LiveTime { get; set; } = 7;

    // Degrees a second: the most that it turns, and how well it follows.
    public float MaxRotateAngle { get; set; } = 40;
    [EfxAttr(EfxAttrUtils.MissileTraceAngle)] public float TraceAbility { get; set; }

    /// <summary>The higher, the more often it hits critically.</summary>
    [EfxAttr(EfxAttrUtils.CriticalStrike)] public float X2DamageProbability { get; set; }

    /// <summary>Missiles left.</summary>
    public int Count { get; set; }

    /// <summary>Further damage when the target catches fire.</summary>
    public float MissileBurnDamage { get; set; }

    /// <summary>Seconds until a pylon has a new one.</summary>
    [EfxAttr(EfxAttrUtils.ReloadMissileTime)] public float ReloadTime { get; set; } = 4;

    /// <summary>Missiles that start at once.</summary>
    public int TransmitCntOnce { get; set; } = 1;

    /// <summary>Targets that can be locked at once.</summary>
    public int LookCntOnce { get; set; } = 1;

    /// <inheritdoc cref="PlaneProperty.CollectDiff"/>
    public void CollectDiff(MissileProperty other, Dictionary<int, object?> attrDic, int attrKeySeg) =>
        PropertySet.CollectDiff(this, other, attrDic, attrKeySeg);

    /// <inheritdoc cref="PlaneProperty.MergeDiff"/>
    public void MergeDiff(Dictionary<int, object?> attrDic, int attrKeySeg) => PropertySet.MergeDiff(this, attrDic, attrKeySeg);

    /// <summary>Takes all values but the weapon's id and how many are left.</summary>
    public void CopyDynamicAttrFrom(MissileProperty other) => PropertySet.CopyDynamic(other, this);
}
