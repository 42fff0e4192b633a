namespace Zarn;

/// <summary>The attributes of a cannon.</summary>
public class CannonProperty
{
    public CannonProperty() { }

    public CannonProperty(string json) => PropertySet.Read(this, json);

    public int Id { get; set; }

    /// <summary>Damage of one bullet.</summary>
    [EfxAttr(EfxAttrUtils.CannonDamage)] public float Damage { get; set; } = 2;

    /// <summary>Range in metres.</summary>
    public float Distance { get; set; } = 1000;

    /// <summary>Size of a bullet for collisions. Larger ones hit more easily.</summary>
    [EfxAttr(EfxAttrUtils.CannonPrecision)] public float ColliderSize { get; set; } = 10;

    /// <summary>Speed in metres per second.</summary>
    public float Speed { get; set; } = 500;

    /// <summary>Additional damage when a bullet penetrates.</summary>
    public float CannonPierceDamage { get; set; }

    /// <summary>Remaining bullets.</summary>
    public int Count { get; set; }

    // Seconds of fire until it is too hot, and until it has cooled down.
    [EfxAttr(EfxAttrUtils.CannonOverheatThreshold)] public float HotTime { get; set; } = 5;
    [EfxAttr(EfxAttrUtils.CannonCoolingTime)] public float ColdTime { get; set; } = 5;

    /// <summary>Seconds between two bullets.</summary>
    public float SparkInterval { get; set; } = 0.1f;

    /// <inheritdoc cref="PlaneProperty.CollectDiff"/>
    public void CollectDiff(CannonProperty other, Dictionary<int, object?> attrDic, int attrKeySeg) =>
        PropertySet.CollectDiff(this, other, attrDic, attrKeySeg);

    /// <inheritdoc cref="PlaneProperty.MergeDiff"/>
    public void MergeDiff(Dictionary<int, object?> attrDic, int attrKeySeg) => PropertySet.MergeDiff(this, attrDic, attrKeySeg);

    /// <summary>Copies all values except the weapon's id and the remaining bullets.</summary>
    public void CopyDynamicAttrFrom(CannonProperty other) => PropertySet.CopyDynamic(other, this);
}
