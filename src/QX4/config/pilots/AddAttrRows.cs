namespace Zarn;

/// <summary>The member "AddAttr" of pilots, coats and skills: what they add to the plane's attributes.</summary>
static class AddAttrRows
{
    /// <summary>The attribute bonuses in a row; none if the member is missing. Entries without a known attribute are left out.</summary>
    public static IEnumerable<(ParameterType Attribute, Dictionary<string, object?> Entry)> Of(Dictionary<string, object?> row)
    {
        if (!row.TryGetValue("AddAttr", out var list)) yield break;
        foreach (var element in CfgRead.List(list, "AddAttr"))
        {
            var entry = CfgRead.Object(element, "AddAttr");
            if (CfgRead.TryName(DataUtil.TryGetString(entry, "AttrType"), out ParameterType attribute)) yield return (attribute, entry);
        }
    }
}
