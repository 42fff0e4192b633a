using Zarn.GameFramework;

namespace Zarn.QX4;

/// <summary>
/// The groups of the territory war: the fights for cities, the trades from them, and the attacks on trades. The realtime server owns them;
/// this manager mirrors those that the player follows and tells the pages of every change.
/// </summary>
public partial class GWGroupMgr : MonoSingleton<GWGroupMgr>
{
    // Kinds of groups: the first part of an id.
    internal const string CityBattle = "CityBattle";
    internal const string Trade = "Trade";
    const string Intercept = "Intercept";
    const string TradeBattle = "TradeBattle";

    /// <summary>The known groups by id.</summary>
    public Dictionary<string, GWGroup> GWGroups { get; set; } = [];

    public static string GetCityBattleId(int cityId, int stage) => FormattableString.Invariant($"{GetId(CityBattle, cityId)}_{stage}");

    public static string GetInterceptId(int cityId) => GetId(Intercept, cityId);

    public static string GetTradeBattleId(int cityId) => GetId(Trade, cityId);

    /// <param name="cityId">0 for a kind of group that names no city.</param>
    /// <param name="stage">-1 for all but city battles.</param>
    public static void ParseGroupId(string id, out string type, out int cityId, out int stage)
    {
        var parts = id.Split('_');
        (type, cityId, stage) = (parts[0], 0, -1);
        if (type is CityBattle or Trade or Intercept) cityId = DataUtil.ParseIntList(parts[3])[0];
        if (type == CityBattle) stage = DataUtil.ParseIntList(parts[4])[0];
    }

    public static bool IsTradeBattleGroupType(string? groupType) => groupType == TradeBattle;

    /// <summary>Whether such a group fights a battle of the territory war.</summary>
    public static bool IsGlobalWarBattleGroupType(string? groupType) => groupType is TradeBattle or CityBattle;

    /// <summary>Not built yet: follows the player's own groups, if teams are unlocked.</summary>
    public void Subs() { }

    /// <summary>Not built yet: brings the player back into the battle room of their group. True when there was one.</summary>
    public Task<bool> GetGroup() => Task.FromResult(false);

    protected override void Construct() { }

    protected override void Release() { }

    static string GetId(string type, int cityId) =>
        FormattableString.Invariant($"{type}_{ProfileProxyCache.UserProfile_HostNameMd5}_{GameConfig.Region}_{cityId}");
}
