using System.Text.Json.Nodes;
using Servers.Sdk;

namespace Servers.Realtime;

/// <summary>Air raids. Without a defender the attacker takes the city.</summary>
static class RaidCommands
{
    const int RaidMode = 302;

    public static readonly Command[] All =
    [
        new("SubscribeGroup_GWAR", "hostName:text region:text primeGroupdIds:texts", Subscribe),
        new("UnSubscribeGroup_GWAR", "", Unsubscribe),
        new("StartGWAR_Invade", "attackerTeamId:integer cityId:integer uid:text name:text gameVersion:text cfgVersion:text serverUrl:text actorProperty:object", Invade),
        new("StartGWAR_Defense", "attackerTeamId:integer cityId:integer uid:text actorProperty:object", Defend),
    ];

    /// <summary>Ends the raid whose battle is over. An attacker who has won gets the city. Call it under the world's lock.</summary>
    public static void Decide(RealtimeServer server, World world, BattleResult result)
    {
        if (server.Raids.Find(raid => raid.Room?.IsDecidedBy(result) == true) is not { } raid) return;
        if (result.IsWonBy(raid.Members.GetAt(0).Key)) TerritoryCommands.SetOwner(server, world, raid.City, raid.Attacker);
        End(server, world, raid);
    }

    static object Subscribe(RealtimeCall call)
    {
        call.Connection.WantsRaids = true;
        call.Server.PushAll(call.World, client => client == call.Connection, "UpdateDisplayGroups_GWAR", new { fullAirRaidStatus = Count(call.Server) });
        return new { groups = call.Server.Raids.Select(raid => Describe(call.Server, raid)) };
    }

    static object? Unsubscribe(RealtimeCall call)
    {
        call.Connection.WantsRaids = false;
        return null;
    }

    static object? Invade(RealtimeCall call)
    {
        var (server, city) = (call.Server, call.Number("cityId"));
        if (Find(call) != null) throw RealtimeCall.Refuse(RealtimeCode.Busy);
        var raid = new RaidGroup(call.Number("attackerTeamId"), city, server.Now);
        raid.Add(call.PlayerId, JsonObject.Create(call.Json("actorProperty"))!);
        server.Raids.Add(raid);
        Tell(server, call.World, raid, isOver: false);
        server.After(server.WarSeconds, world => Start(server, world, raid));
        return null;
    }

    static object? Defend(RealtimeCall call)
    {
        if (Find(call) is not { State: 0 } raid) throw RealtimeCall.Refuse(RealtimeCode.Gone);
        raid.Add(call.PlayerId, JsonObject.Create(call.Json("actorProperty"))!);
        raid.State = 1;
        Tell(call.Server, call.World, raid, isOver: false);
        return null;
    }

    static RaidGroup? Find(RealtimeCall call) => call.Server.Raids.Find(raid => raid.Attacker == call.Number("attackerTeamId") && raid.City == call.Number("cityId"));

    static void Start(RealtimeServer server, World world, RaidGroup raid)
    {
        if (raid.State == 1)
        {
            raid.Room = GroupRoom.CreateForWar(RaidMode, server.Now, raid.Id, raid.Members.Values);
            raid.State = 2;
            Tell(server, world, raid, isOver: false);
            server.Call(world, raid.Room, raid.Id, raid.Members.Keys);
            server.After(GroupRoom.LifeSeconds, later => End(server, later, raid)); // perhaps nobody brings a result
        }
        else
        {
            TerritoryCommands.SetOwner(server, world, raid.City, raid.Attacker);
            server.PushAll(world, client => raid.Members.ContainsKey(client.PlayerId), "GlobalWarAirRaidQuickFinish", new { msg = new JsonObject { ["city"] = raid.City, ["team"] = raid.Attacker }.ToJsonString() });
            End(server, world, raid);
        }
    }

    static object Describe(RealtimeServer server, RaidGroup raid) => raid.Describe(server.RoomAddress, server.WarSeconds);

    static void End(RealtimeServer server, World world, RaidGroup raid)
    {
        if (server.Raids.Remove(raid)) Tell(server, world, raid, isOver: true);
    }

    /// <summary>Running raids by city.</summary>
    static Dictionary<string, int> Count(RealtimeServer server) => server.Raids.CountBy(raid => $"{raid.City}").ToDictionary();

    static void Tell(RealtimeServer server, World world, RaidGroup raid, bool isOver) => server.PushAll(world, client => client.WantsRaids, "UpdateDisplayGroups_GWAR", new
    {
        groups = new Dictionary<string, object?> { [raid.Id] = isOver ? null : Describe(server, raid) },
        airRaidStatus = new Dictionary<string, int> { [$"{raid.City}"] = server.Raids.Count(other => other.City == raid.City) },
    });
}
