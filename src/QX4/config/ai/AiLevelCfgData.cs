using System.Reflection;

namespace Zarn;

/// <summary>Base of tables with one row for each level. The columns are named like the record's fields.</summary>
public abstract class AiLevelCfgData<T> : TextCfgData where T : class, new()
{
    static readonly FieldInfo[] fields = typeof(T).GetFields();

    protected readonly Dictionary<int, T> dataDic = [];
    int lowest;
    int highest;

    [PublicApi]
    public Dictionary<int, T> DataDic => dataDic;

    public override void Load(string? cfgDataContent)
    {
        dataDic.Clear();
        (lowest, highest) = (int.MaxValue, int.MinValue);
        foreach (var row in CfgRow.RowsOf(Parse(cfgDataContent), fields.Select(field => field.Name)))
        {
            dataDic[row.Key] = Read(row);
            (lowest, highest) = (Math.Min(lowest, row.Key), Math.Max(highest, row.Key));
        }
    }

    internal override IEnumerable<string> FindGaps() => dataDic.Count == 0 ? ["The table has no rows."] : [];

    /// <summary>The row of a level. Above the last level the last row applies, and for any other missing level the first.</summary>
    protected T? Get(int level) => dataDic.GetValueOrDefault(Math.Min(level, highest)) ?? dataDic.GetValueOrDefault(lowest);

    static T Read(CfgRow row)
    {
        var record = new T();
        foreach (var field in fields)
            field.SetValue(record, field.FieldType == typeof(int) ? (object)row.Int(field.Name) : row.Float(field.Name));

        return record;
    }
}
