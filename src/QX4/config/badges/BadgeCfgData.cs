using System.Globalization;

namespace Zarn;

/// <summary>The badges that planes can carry.</summary>
public class BadgeCfgData : TextCfgData
{
    /// <summary>Number of badge slots on a plane.</summary>
    public const int MaxSlot = 12;
    public const int MaxValidSlot = 6;

    readonly Dictionary<int, BadgeCfgItem> badges = [];
    BadgeSlotParams? slotParams;

    public override string ConfigFileName => "badgeEtc";

    public override void Load(string? cfgDataContent)
    {
        if (TryParse(cfgDataContent) is { } table)
        {
            badges.Clear();
            foreach (var (id, value) in CfgRead.Rows(table))
                if (Lenient.Object(value) is { } row)
                    badges.Add(CfgRead.Int(id), Read(CfgRead.Int(id), row));
        }

        slotParams = slotParams.OrNull() ?? Loader.ScriptableConfigLoader<BadgeSlotParams>(nameof(BadgeSlotParams));
    }

    [PublicApi]
    public List<BadgeCfgItem> GetAllBadge() => [.. badges.Values];

    public BadgeCfgItem? GetBadgeCfgItem(int badgeId) => badges.GetValueOrDefault(badgeId);

    /// <summary>A random badge of a pool; 0 if the pool is empty.</summary>
    [PublicApi]
    public int GetRandomBadgeId(string probArea)
    {
        var pool = badges.Values.Where(badge => badge.probArea == probArea).ToList();
        return pool.Count == 0 ? 0 : pool[Rng.Range(0, pool.Count)].id;
    }

    /// <summary>Does nothing: the badge slots stay as the caller gives them. Scripts can replace this method.</summary>
    [PublicApi]
    public void GetSlotParams(int slot, ref float distance, ref Vector3 euler)
    {
    }

    /// <summary>Parses a plane's badges. Keys are slots, values badge texts.</summary>
    [PublicApi]
    public static Dictionary<int, BadgeData> ParseCompleteBadgeInfo(Dictionary<string, object?>? map)
    {
        var worn = new Dictionary<int, BadgeData>(MaxSlot);
        foreach (var (name, text) in map ?? [])
            if (int.TryParse(name, CultureInfo.InvariantCulture, out var slot) && slot >= 1)
                worn.Add(slot, BadgeData.FromString(ValueText.Of(text)));

        return worn;
    }

    static BadgeCfgItem Read(int id, Dictionary<string, object?> row) => new()
    {
        id = id,
        probArea = DataUtil.TryGetString(row, "prob"),
        taskType = DataUtil.TryGetInt(row, "tt"),
        taskTargetAmt = DataUtil.TryGetInt(row, "ta"),
        cost = new ResCost(DataUtil.TryGetString(row, "pri")),
    };
}
