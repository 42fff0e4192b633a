namespace Zarn;

/// <summary>What badges add to a plane's attributes. Badges of the same pool add the same.</summary>
public class BadgeAttrCfgData : TextCfgData
{
    readonly Dictionary<string, Dictionary<int, float>> pools = []; // by attribute number

    public override string ConfigFileName => "badgeAttr";

    public override void Load(string? cfgDataContent)
    {
        if (TryParse(cfgDataContent) is not { } table) return;
        pools.Clear();
        foreach (var (pool, value) in CfgRead.Rows(table))
        {
            var effects = pools[pool] = [];
            foreach (var (number, effect) in CfgRead.Rows(Lenient.Object(value)))
                effects[CfgRead.Int(number)] = DataUtil.TryGetFloat(CfgRead.Object(effect, number), "val");
        }
    }

    /// <summary>The attributes that a badge adds; null for an unknown badge or pool.</summary>
    public Dictionary<int, float>? GetAttrDict(int badgeId, BadgeCfgData badges) =>
        badges.GetBadgeCfgItem(badgeId) is { } badge ? pools.GetValueOrDefault(badge.probArea) : null;

    public float GetAttrValue(int badgeId, ParameterType pType, BadgeCfgData badges) =>
        GetAttrDict(badgeId, badges)?.GetValueOrDefault((int)pType) ?? 0;
}
