namespace Zarn;

/// <summary>What a pilot or a skill adds to an attribute.</summary>
public class PilotCfgAttrAddItem
{
    public ParameterType AttrType;
    public float AttrValue;

    /// <summary>More with each level.</summary>
    public float AddValue;

    public override string ToString() => FormattableString.Invariant($"类型:{AttrType} 基础值:{AttrValue} 加成:{AddValue}");
}
