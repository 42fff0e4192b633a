namespace Zarn;

/// <summary>The values of a cannon.</summary>
public class CannonProperty
{
    public CannonProperty() { }

    public CannonProperty(string json) => PropertySet.Read(this, json);

    public int Id { get; set; }

    /// <summary>Of one bullet.</summary>
    [EfxAttr(EfxAttrUtils.CannonDamage)] public float Damage { get; set; } = 2;

    /// <summary>Metres that it reaches.</summary>
    public float Distance { get; set; } = 1000;

    /// <summary>Size of a bullet for hits: the larger, the easier to hit.</summary>
    [EfxAttr(EfxAttrUtils.CannonPrecision)] public float ColliderSize { get; set; } = 10;

    /// <summary>Metres a second.</summary>
    public float Speed { get; set; } = 500;

    /// <summary>Further damage when a bullet goes through.</summary>
    public float CannonPierceDamage { get; set; }

    /// <summary>Bullets left.</summary>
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

    /// <summary>Takes all values but the weapon's id and how many are left.</summary>
    public void CopyDynamicAttrFrom(CannonProperty other) => PropertySet.CopyDynamic(other, this);
}
