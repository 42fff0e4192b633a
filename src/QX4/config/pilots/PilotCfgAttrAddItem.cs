namespace Zarn;

/// <summary>A bonus of a pilot or a skill on one attribute.</summary>
public class PilotCfgAttrAddItem
{
    public ParameterType AttrType;
    public float AttrValue;

    /// <summary>Increase of the bonus with each level.</summary>
    public float AddValue;

    /// <summary>The bonuses of a pilot's or a skill's row; those of unknown attributes are left out.</summary>
    internal static List<PilotCfgAttrAddItem> ReadAll(Dictionary<string, object?> row)
    {
        var items = new List<PilotCfgAttrAddItem>();
        foreach (var (attribute, item) in AddAttrRows.Of(row))
            items.Add(new() { AttrType = attribute, AttrValue = DataUtil.TryGetFloat(item, "AttrValue"), AddValue = DataUtil.TryGetFloat(item, "AddValue") });

        return items;
    }

    public override string ToString() => FormattableString.Invariant($"类型:{AttrType} 基础值:{AttrValue} 加成:{AddValue}");
}
