/*
 * Maps attributes to the "val" number of their rows. Load uses the member names of the table as
 * names of ParameterType and passes over those that match none, so a misspelt attribute raises no
 * error here and simply reads as 0 in GetPlaneBaseProperty.
 */
namespace Zarn;

/// <summary>Base values of attributes that have no constant in <see cref="PlaneCommonAttrCfgData"/>.</summary>
public class PlaneBasePropertyCfgData : TextCfgData
{
    readonly Dictionary<ParameterType, float> planeBasePropertyDic = [];

    [PublicApi] public Dictionary<ParameterType, float> PlaneBasePropertyDic => planeBasePropertyDic;

    public override string ConfigFileName => "planeBaseProperty";

    public override void Load(string? cfgDataContent)
    {
        planeBasePropertyDic.Clear();
        var table = Parse(cfgDataContent);
        foreach (var name in table.Keys)
            if (CfgRead.TryName(name, out ParameterType attribute))
                planeBasePropertyDic[attribute] = CfgRead.Object(table[name], name).GetFloat("val");
    }

    public float GetPlaneBaseProperty(ParameterType planeParameter) => planeBasePropertyDic.GetValueOrDefault(planeParameter);
}
