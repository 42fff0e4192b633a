namespace Zarn;

/// <summary>The attributes of decoys.</summary>
public class DecoyProperty
{
    public DecoyProperty() { }

    public DecoyProperty(string json) => PropertySet.Read(this, json);

    public int Id { get; set; }

    /// <summary>Remaining decoys.</summary>
    public int Count { get; set; }

    /// <summary>Seconds between two salvos.</summary>
    public float ColdTime { get; set; }

    /// <summary>Seconds for which a salvo can distract missiles.</summary>
    public float Sustain { get; set; }

    /// <summary>The probability with which decoys distract missiles; see <see cref="MissileRules.DecoyChance"/>.</summary>
    [EfxAttr(EfxAttrUtils.DecoyEffect)] public float Effect { get; set; }

    /// <inheritdoc cref="PlaneProperty.CollectDiff"/>
    public void CollectDiff(DecoyProperty other, Dictionary<int, object?> attrDic, int attrKeySeg) =>
        PropertySet.CollectDiff(this, other, attrDic, attrKeySeg);

    /// <inheritdoc cref="PlaneProperty.MergeDiff"/>
    public void MergeDiff(Dictionary<int, object?> attrDic, int attrKeySeg) => PropertySet.MergeDiff(this, attrDic, attrKeySeg);

    /// <summary>Copies all values except the weapon's id and the remaining decoys.</summary>
    public void CopyDynamicAttrFrom(DecoyProperty other) => PropertySet.CopyDynamic(other, this);
}
