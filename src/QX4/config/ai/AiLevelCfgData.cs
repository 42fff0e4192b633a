using System.Reflection;

namespace Zarn;

/// <summary>A table with a row for each level, whose columns are called like the fields of its records.</summary>
public abstract class AiLevelCfgData<T> : TextCfgData where T : class, new()
{
    static readonly FieldInfo[] fields = typeof(T).GetFields();

    protected readonly Dictionary<int, T> dataDic = [];
    int lowest;
    int highest;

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

    /// <summary>Above the last level the last counts; for any other that is missing, the first.</summary>
    protected T? Get(int level) => dataDic.GetValueOrDefault(Math.Min(level, highest)) ?? dataDic.GetValueOrDefault(lowest);

    static T Read(CfgRow row)
    {
        var record = new T();
        foreach (var field in fields)
            field.SetValue(record, field.FieldType == typeof(int) ? (object)row.Int(field.Name) : row.Float(field.Name));

        return record;
    }
}
