namespace Zarn;

/// <summary>Upgrade levels and prices of equipment.</summary>
[PublicApi]
public class EquipmentCfgData : TextCfgData
{
    readonly Dictionary<int, int> maxStars = [];
    readonly Dictionary<int, int> maxLevels = []; // by equipment × 100 + star
    readonly Dictionary<int, ResCost> prices = []; // by equipment × 10000 + star × 100 + level

    public override string ConfigFileName => "equipment";

    public override void Load(string? cfgDataContent)
    {
        maxStars.Clear();
        maxLevels.Clear();
        prices.Clear();
        var table = Parse(cfgDataContent);
        var stars = CfgRead.Section(table, "maxStar");
        var levels = CfgRead.Section(table, "maxLev");
        var costs = CfgRead.Section(table, "price");
        foreach (var (key, value) in CfgRead.Rows(stars)) maxStars[CfgRead.Int(key)] = CfgRead.Int(value);
        foreach (var (key, value) in CfgRead.Rows(levels)) maxLevels[CfgRead.Int(key)] = CfgRead.Int(value);
        foreach (var (key, value) in CfgRead.Rows(costs)) prices[CfgRead.Int(key)] = new ResCost(ValueText.Of(value));
    }

    public int GetMaxStar(int equipId) => maxStars.GetValueOrDefault(equipId);

    /// <summary>The highest level of equipment with a number of stars. Above the last number, the last level applies.</summary>
    public int GetMaxLevel(int equipId, int star) =>
        maxLevels.GetValueOrDefault(equipId * 100 + (star < 1 ? 1 : Math.Min(star, GetMaxStar(equipId))));

    /// <summary>The price for a plane; null if the equipment is not for sale.</summary>
    public ResCost? GetEquipmentPrice(int planeId, int equipId, int star, int level)
    {
        if (!prices.TryGetValue(equipId * 10000 + star * 100 + level, out var price)) return null;
        var plane = CfgDataCollection.GetPlaneEtcInfoCfgData().GetPlaneEtcInfo(planeId) ?? throw new KeyNotFoundException($"There is no plane {planeId}.");
        return new ResCost(price.CostType, (int)MathF.Ceiling(plane.EquipPriceMult * price.CostValue));
    }
}
