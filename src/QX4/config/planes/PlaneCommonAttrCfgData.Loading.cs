/*
 * Fills the constants by reflection, looking up each writable property in the table under its
 * exact name. A new property is therefore loaded without a change here, provided that it is an int
 * or a float.
 */
using System.Reflection;

namespace Zarn;

public partial class PlaneCommonAttrCfgData : TextCfgData
{
    /// <summary>
    /// CanWrite leaves out ConfigFileName, which has no setter, and DeclaredOnly leaves out
    /// inherited properties.
    /// </summary>
    static readonly PropertyInfo[] properties =
        [.. typeof(PlaneCommonAttrCfgData).GetProperties(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly).Where(property => property.CanWrite)];

    public override string ConfigFileName => "planeCommonAttr";

    /// <summary>Reads the constants. Missing or invalid ones keep their values, and a line is logged.</summary>
    public override void Load(string? cfgDataContent)
    {
        if (TryParse(cfgDataContent) is not { } table) return;
        foreach (var property in properties)
        {
            if (!table.TryGetValue(property.Name, out var value))
            {
                Log.Warning($"{property.Name} 字段未配置!");
                continue;
            }

            try
            {
                // The cast to object keeps the int boxed as an int. Without it, the conditional
                // would turn both results into float, which SetValue refuses for an int property.
                property.SetValue(this, property.PropertyType == typeof(int) ? (object)CfgRead.Int(value) : CfgRead.Float(value));
            }
            catch (Exception error)
            {
                Log.Error("解析数据异常");
                Log.Exception(error);
            }
        }
    }
}
