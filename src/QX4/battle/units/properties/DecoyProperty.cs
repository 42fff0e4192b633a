namespace Zarn;

/// <summary>The values of decoys.</summary>
public class DecoyProperty
{
    public DecoyProperty() { }

    public DecoyProperty(string json) => PropertySet.Read(this, json);

    public int Id { get; set; }

    /// <summary>Decoys left.</summary>
    public int Count { get; set; }

    /// <summary>Seconds between two salvos.</summary>
    public float ColdTime { get; set; }

    /// <summary>Seconds for which a salvo draws missiles away.</summary>
    public float Sustain { get; set; }

    /// <summary>How well it does.</summary>
    [EfxAttr(EfxAttrUtils.DecoyEffect)] public float Effect { get; set; }

    /// <inheritdoc cref="PlaneProperty.CollectDiff"/>
    public void CollectDiff(DecoyProperty other, Dictionary<int, object?> attrDic, int attrKeySeg) =>
        PropertySet.CollectDiff(this, other, attrDic, attrKeySeg);

    /// <inheritdoc cref="PlaneProperty.MergeDiff"/>
    public void MergeDiff(Dictionary<int, object?> attrDic, int attrKeySeg) => PropertySet.MergeDiff(this, attrDic, attrKeySeg);

    /// <summary>Takes all values but the weapon's id and how many are left.</summary>
    public void CopyDynamicAttrFrom(DecoyProperty other) => PropertySet.CopyDynamic(other, this);
}
