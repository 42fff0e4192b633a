using Nexo;
using Zarn.GameFramework;

namespace Zarn.QX4;

/// <summary>Ids and dates of the territory war, for scripts.</summary>
[PublicApi]
public static class GlobalWarHelper
{
    /// <summary>The factor in a route's id, which contains the ids of both its cities. These are smaller.</summary>
    const int CityIds = 10000;

    const int EmptyRoomTtlMs = 10_000;

    /// <summary>Offset from UTC of the time zone in which the war's days begin, in seconds.</summary>
    public static float ServerLogicZoneOffset => GameConfig.Region == ServerRegion.China ? TimeManager.PRCZoneOffsetSeconds : 0;

    public static int GetAirlineId(int fromCityId, int toCityId) => fromCityId * CityIds + toCityId;

    public static int GetFromCityId(int airlineId) => airlineId / CityIds;

    public static int GetToCityId(int airlineId) => airlineId % CityIds;

    /// <summary>The number of the current bidding week: the date of its Monday as YYMMDD.</summary>
    public static int GetThisWeekBidSeq() => GetBidSeq(weeksAgo: 0);

    /// <inheritdoc cref="GetThisWeekBidSeq"/>
    public static int GetLastWeekBidSeq() => GetBidSeq(weeksAgo: 1);

    [PublicApi]
    public static string GetTradeGroupId(int fromCityId) => FormattableString.Invariant($"trade_{fromCityId}");

    [PublicApi]
    public static string GetTradeInterceptGroupId(int interceptCityId) => FormattableString.Invariant($"intercept_{interceptCityId}");

    [PublicApi]
    public static string GetCityBattleGroupId(int cityId, int stage) => FormattableString.Invariant($"CB_{cityId}_{stage}");

    /// <summary>Starts joining a battle room. The room client's events report the progress.</summary>
    [PublicApi]
    public static void JoinOrCreateRoom(string roomName, string roomData)
    {
        NexoHelper.LeaveOfflineMode();
        var tuning = NexoParams.GetParams();
        var options = new RoomOptions
        {
            IsVisible = false,
            PlayerTtl = -1,
            EmptyRoomTtl = EmptyRoomTtlMs,
            Plugins = [tuning.PluginName],
            Properties =
            {
                ["RoomId"] = roomName,
                ["UserId"] = Identifys.UserId,
                ["RoomData"] = roomData,
                ["Encrypt"] = 0,
                ["ServerRegion"] = $"{GameConfig.ServerRegion}",
            },
        };
        options.LobbyProperties = [.. options.Properties.Keys];
        var lobby = new TypedLobby("GWBattleLobby", LobbyType.SqlLobby);
        NexoClient.ConnectToNexoAndJoinOrCreateRoomAsync(NexoServerCfg.GetServerAddress()!, tuning.Port, roomName, options, lobby).Forget();
    }

    static int GetBidSeq(int weeksAgo)
    {
        var date = TimeUtil.GetZoneRelativeDate(TimeManager.Inst.ServerTimestamp - weeksAgo * TimeUtil.SecondsPerWeek, ServerLogicZoneOffset);
        var monday = TimeUtil.GetMonday00(date);
        return monday.Year % 100 * 10000 + monday.Month * 100 + monday.Day;
    }
}
