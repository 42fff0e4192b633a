using Zarn.QX4;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

/// <summary>The report on a battle that concerned the player.</summary>
public class BattleReport : IReadableRecord
{
    public BattleReport() { }

    public BattleReport(Fields raw)
    {
        id = raw.GetInt("id");
        GameMode = raw.GetInt("GameMode");
        GameResult = raw.GetInt("GameResult");
        ResultDetail = ValueText.Of(raw.GetValueOrDefault("ResultDetail") ?? throw new InvalidDataException("A battle report has no \"ResultDetail\"."));
        CreateAt = raw.GetInt("CreateAt");
        ReadStatus = raw.GetInt("ReadStatus");
        PlayerId = raw.GetInt("PlayerId");
        BattleDetailId = raw.GetInt("BattleDetailId");
    }

    public int id { get; set; }

    /// <summary>The battle's <see cref="QX4.GameMode"/> as a number.</summary>
    public int GameMode { get; set; }

    /// <summary>The result as a <see cref="MailGameResult"/>.</summary>
    public int GameResult { get; set; }

    /// <summary>Details as JSON, to be read by a <see cref="BattleReportDetailParser"/>.</summary>
    public string ResultDetail { get; set; } = "";

    public int CreateAt { get; set; }

    public int ReadStatus { get; set; }

    public int PlayerId { get; set; }

    public int BattleDetailId { get; set; }

    [PublicApi]
    public long GetId() => id;

    public override string ToString() => $"id:{id}, GM:{(GameMode)GameMode}, Result:{GameResult}";
}
