namespace Zarn;

/// <summary>The attributes of an air or ground missile.</summary>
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

    /// <summary>The kind of targets that the missile can lock.</summary>
    public TargetType TargetType { get; set; }

    /// <summary>Flight time in seconds.</summary>
    public float LiveTime { get; set; } = 7;

    // Degrees a second: the most that it turns, and how well it follows.
    public float MaxRotateAngle { get; set; } = 40;
    [EfxAttr(EfxAttrUtils.MissileTraceAngle)] public float TraceAbility { get; set; }

    /// <summary>Increases the probability of critical hits.</summary>
    [EfxAttr(EfxAttrUtils.CriticalStrike)] public float X2DamageProbability { get; set; }

    /// <summary>Remaining missiles.</summary>
    public int Count { get; set; }

    /// <summary>Additional damage when the target catches fire.</summary>
    public float MissileBurnDamage { get; set; }

    /// <summary>Seconds until a pylon is reloaded.</summary>
    [EfxAttr(EfxAttrUtils.ReloadMissileTime)] public float ReloadTime { get; set; } = 4;

    /// <summary>The number of missiles in a salvo.</summary>
    public int TransmitCntOnce { get; set; } = 1;

    /// <summary>The number of targets that can be locked at the same time.</summary>
    public int LookCntOnce { get; set; } = 1;

    /// <inheritdoc cref="PlaneProperty.CollectDiff"/>
    public void CollectDiff(MissileProperty other, Dictionary<int, object?> attrDic, int attrKeySeg) =>
        PropertySet.CollectDiff(this, other, attrDic, attrKeySeg);

    /// <inheritdoc cref="PlaneProperty.MergeDiff"/>
    public void MergeDiff(Dictionary<int, object?> attrDic, int attrKeySeg) => PropertySet.MergeDiff(this, attrDic, attrKeySeg);

    /// <summary>Copies all values except the weapon's id and the remaining missiles.</summary>
    public void CopyDynamicAttrFrom(MissileProperty other) => PropertySet.CopyDynamic(other, this);
}
