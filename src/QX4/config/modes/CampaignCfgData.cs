/*
 * Holds the campaign's constants together with the power limits and level ranges that depend on
 * the room level. Load reads the constants one by one, then the limits of each game mode, then the
 * ranges. The getters take a room level that counts from 1 and subtract 1 to index the lists, so
 * they need a finished Load and throw for a room level or mode that the table lacks.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>Constants of the campaign, and the requirements of each room level.</summary>
public class CampaignCfgData : TextCfgData
{
    /// <summary>
    /// The outer list holds the lowest powers at index 0 and the highest at index 1.
    /// </summary>
    readonly Dictionary<GameMode, List<List<int>>> powerLimits = []; // lowest and highest, each by room level
    (int Min, int Max)[] levels = [];

    public override string ConfigFileName => "campaign";

    /// <summary>
    /// Kept as the text in the table; nothing here parses it.
    /// </summary>
    public string TicketPrice { get; set; } = "";

    public int FreeCount { get; set; }

    public int MaxCount { get; set; }

    /// <summary>Factor on the score. Only integers are valid; other values count as 0.</summary>
    public float ScoreFactor { get; set; }

    /// <summary>
    /// Holds the number as read, with no scaling or range check here, like the other properties
    /// that end in Add.
    /// </summary>
    public float AirLockDistanceAdd { get; set; }

    public float GroundLockDistanceAdd { get; set; }

    public float LiveTimeAdd { get; set; }

    public float MaxRotateAngleAdd { get; set; }

    /// <summary>Largest aiming error of a tank, in degrees.</summary>
    public float TankRandomFactor { get; set; }

    public float ArmorPercentageAdd { get; set; }

    public float MissileDamagePercentageAdd { get; set; }

    public float CannonDamagePercentageAdd { get; set; }

    public float MissileTraceAnglePercentageAdd { get; set; }

    public override void Load(string? cfgDataContent)
    {
        var table = Parse(cfgDataContent);
        FreeCount = DataUtil.TryGetInt(table, "FreeCount");
        MaxCount = DataUtil.TryGetInt(table, "MaxCount");
        ScoreFactor = DataUtil.TryGetInt(table, "ScoreFactor");
        TicketPrice = DataUtil.TryGetString(table, "TicketPrice");
        AirLockDistanceAdd = DataUtil.TryGetFloat(table, "AirLockDistanceAdd");
        GroundLockDistanceAdd = DataUtil.TryGetFloat(table, "GroundLockDistanceAdd");
        LiveTimeAdd = DataUtil.TryGetFloat(table, "LiveTimeAdd");
        MaxRotateAngleAdd = DataUtil.TryGetFloat(table, "MaxRotateAngleAdd");
        TankRandomFactor = DataUtil.TryGetFloat(table, "TankRandomFactor");
        ArmorPercentageAdd = DataUtil.TryGetFloat(table, "ArmorPercentageAdd");
        MissileDamagePercentageAdd = DataUtil.TryGetFloat(table, "MissileDamagePercentageAdd");
        CannonDamagePercentageAdd = DataUtil.TryGetFloat(table, "CannonDamagePercentageAdd");
        MissileTraceAnglePercentageAdd = DataUtil.TryGetFloat(table, "MissileTraceAnglePercentageAdd");

        // With the limits "100,200" and "300,400" for a mode, room level 2 has 200 as its lowest
        // power and 400 as its highest. The indexer replaces a mode's earlier entry where Add
        // would throw.
        foreach (var (mode, limits) in CfgRead.Rows(CfgRead.Section(table, "powerLimit")))
            powerLimits[(GameMode)CfgRead.Int(mode)] = CfgRead.List(limits, mode).ConvertAll(ReadNumbers);

        // "1,3|4,6" becomes the ranges (1, 3) and (4, 6), so room level 2 draws with 4 and 6. The
        // array is assigned only after all ranges are read, so a bad one leaves the former array
        // in place.
        levels = Array.ConvertAll(DataUtil.TryGetString(table, "Level").Split('|'), ReadRange);
    }

    /// <param name="roomLevel">From 1 on.</param>
    [PublicApi]
    public int GetMinPower(GameMode gameMode, int roomLevel) => powerLimits[gameMode][0][roomLevel - 1];

    /// <inheritdoc cref="GetMinPower"/>
    [PublicApi]
    public int GetMaxPower(GameMode gameMode, int roomLevel) => powerLimits[gameMode][1][roomLevel - 1];

    /// <summary>Draws a random level from a room level's range. Each call gives a new one.</summary>
    /// <inheritdoc cref="GetMinPower"/>
    public int GetLevel(int roomLevel) => Rng.Range(levels[roomLevel - 1].Min, levels[roomLevel - 1].Max);

    static List<int> ReadNumbers(object? value) => [.. ValueText.Of(value).Split(',').Select(CfgRead.Int)];

    /// <summary>
    /// Numbers after the second are ignored: "4,6,9" gives (4, 6). A single number throws.
    /// </summary>
    static (int, int) ReadRange(string text) =>
        ReadNumbers(text) is [var min, var max, ..] ? (min, max) : throw new FormatException($"\"{text}\" is no range like 1,3.");
}
