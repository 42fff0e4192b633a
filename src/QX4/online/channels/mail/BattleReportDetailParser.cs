namespace Zarn;

/// <summary>Reads the details of a battle report. Missing values are 0 or empty.</summary>
public class BattleReportDetailParser(string resultDetail)
{
    /// <summary>The report's values by their position in its JSON array.</summary>
    readonly Dictionary<int, object?> values = (Json.Parse(resultDetail) as List<object?> ?? []).Index().ToDictionary(entry => entry.Index, entry => entry.Item);

    public int KillCount => GetInt(0);

    [PublicApi]
    public int DestroyCount => GetInt(1);

    public int Damage => GetInt(2);

    public int Cause => GetInt(3);

    public string Reward => GetString(4);

    [PublicApi]
    public int PassiveAct => GetInt(5);

    [PublicApi]
    public int CauseParam => GetInt(6);

    public long Timestamp => GetLong(7);

    public int GetInt(int index) => values.GetInt(index);

    public long GetLong(int index) => values.GetLong(index);

    public string GetString(int index) => ValueText.Of(values.GetValueOrDefault(index));
}
