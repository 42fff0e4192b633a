using System.Text.Json.Nodes;
using Servers.Sdk;

namespace Servers.Realtime;

/// <summary>The fights for cities, trades and their interceptions. What takes hours in a real war takes <see cref="RealtimeServer.WarSeconds"/>.</summary>
static class WarCommands
{
    const int CityBattleMode = 300, TradeBattleMode = 301, TradeGold = 300;
    const double DelaySeconds = 0.1;

    public static readonly Command[] All =
    [
        new("SubscribeGroup_GW", "", Subscribe),
        new("UnSubscribeGroup_GW", "", Unsubscribe),
        new("SubscribeCityGroup_GW", "cityIds:integers replace:flag", FollowCities),
        new("UnSubscribeCityGroup_GW", "cityIds:integers", ForgetCities),
        new("joinGroup_GW", "gid:text actorProperty:object pos?:integer", Join),
        new("leaveGroup_GW", "", Leave),
        new("KickInGroup_GW", "kid:text uid:text", Kick),
        new("updateActorProperty_GW", "gid:text actorProperty:object", ChangeMember),
        new("ChatInGroup_GW", "gid:text chat:object", Chat),
        new("GetGWGroup", "", GetOwn),
        new("StartTrade", "gid:text uid:text name:text", StartTrade),
        new("StartIntercept", "gid:text uid:text name:text", StartIntercept),
        new("CancelIntercept", "gid:text uid:text name:text", CancelIntercept),
        new("UpdateTargetCity", "gid:text uid:text toCity:integer", ChangeTarget),
    ];

    /// <summary>Ends the battle of a result: the winner gets the city, or the goods arrive. Call it under the world's lock.</summary>
    public static void Decide(RealtimeServer server, World world, BattleResult result)
    {
        if (server.WarGroups.Find(group => group.Room?.IsDecidedBy(result) == true) is not { Room: { } room } group) return;
        if (FindTrade(server, room) is { } trade)
        {
            // They are safe if their side has won, with or without their owner.
            if (result.Outcomes.Any(entry => entry.Outcome == (trade.Owners.Contains(entry.Player) ? 1 : -1))) Deliver(server, world, trade);
            else TellOfLoss(server, world, trade, result);
        }
        else if (room.FindWinner(result) is { } winner && WarGroup.SideOf(winner) != group.OwnersSide)
        {
            TerritoryCommands.SetOwner(server, world, group.City, WarGroup.TeamOf(winner));
        }

        EndBattle(server, world, room);
    }

    /// <summary>Takes a player who has not come back out of a group that waits for him.</summary>
    public static void Forget(RealtimeServer server, World world, int player)
    {
        if (server.Find(player) == null && Find(server, player) is { State: 0 or 1 } group) Remove(server, world, group, player);
    }

    /// <summary>Frees a player for others whose battle has begun without him.</summary>
    public static void Miss(RealtimeServer server, World world, int player, GroupRoom room)
    {
        if (Find(server, player) is { } group && group.Room?.Id == room.Id) Remove(server, world, group, player);
    }

    static WarGroup? Find(RealtimeServer server, int player) => server.WarGroups.Find(group => group.Members.ContainsKey(player));

    /// <summary>The trade that is fought for in a room.</summary>
    static WarGroup? FindTrade(RealtimeServer server, GroupRoom room) => server.WarGroups.Find(group => group.Type == "Trade" && group.Room == room);

    static WarGroup Get(RealtimeCall call) => call.Server.WarGroups.Find(group => group.Id == call["gid"]) ?? throw RealtimeCall.Refuse(RealtimeCode.Gone);

    /// <summary>Nobody but its members hears of a group's room: the first to come there founds it, and says what is fought.</summary>
    static object? GetOwn(RealtimeCall call)
    {
        if (Find(call.Server, call.PlayerId) is not { } group) return null;
        var description = group.Describe();
        if (group.Room is not { } room) return new { group = description };
        description["nexoServer"] = call.Server.RoomAddress;
        description["roomId"] = room.Id;
        description["roomData"] = room.Data;
        return new { group = description, ticket = call.Server.TicketFor(call.PlayerId, room) };
    }

    static object Subscribe(RealtimeCall call)
    {
        call.Connection.WantsWarGroups = true;
        return new { groups = call.Server.WarGroups.Where(group => Hears(call.Connection, group)).Select(group => group.Describe()) };
    }

    static object? Unsubscribe(RealtimeCall call)
    {
        call.Connection.WantsWarGroups = false;
        return null;
    }

    static object FollowCities(RealtimeCall call)
    {
        if (call.Flag("replace")) call.Connection.Cities.Clear();
        call.Connection.Cities.UnionWith(call.Numbers("cityIds"));
        return new { groups = call.Server.WarGroups.Where(group => call.Numbers("cityIds").Contains(group.City)).Select(group => group.Describe()) };
    }

    static object? ForgetCities(RealtimeCall call)
    {
        call.Connection.Cities.ExceptWith(call.Numbers("cityIds"));
        return null;
    }

    /// <summary>The first member brings the group into being.</summary>
    static object Join(RealtimeCall call)
    {
        var group = call.Server.WarGroups.Find(group => group.Id == call["gid"]) ?? new(call["gid"]);
        if (Find(call.Server, call.PlayerId) != null || group.State == 2) throw RealtimeCall.Refuse(RealtimeCode.Busy);
        group.Add(call.PlayerId, JsonObject.Create(call.Json("actorProperty"))!, call.Has("pos") ? call.Number("pos") : -1);
        if (group.Members.Count == 1) Begin(call.Server, call.World, group);
        Tell(call.Server, call.World, group);
        return new { group = group.Describe() };
    }

    /// <summary>A city battle is fought after a while. The city's owners can only join one that others have begun.</summary>
    static void Begin(RealtimeServer server, World world, WarGroup group)
    {
        if (LacksAttackers(world, group)) throw RealtimeCall.Refuse(RealtimeCode.Gone);
        server.WarGroups.Add(group);
        if (group.Type == "CityBattle") After(server, group, server.WarSeconds, later => FightForCity(server, later, group));
        else After(server, group, server.AbsenceSeconds, later => End(server, later, group)); // the line of its player broke before he started it
    }

    /// <summary>True for a city battle that has not begun, and in which only the city's owners are left.</summary>
    static bool LacksAttackers(World world, WarGroup group) =>
        group is { Type: "CityBattle", State: 0 } && group.Members.Keys.All(player => group.TeamOf(player) == world.CityOwners.GetValueOrDefault(group.City));

    /// <summary>Without an enemy the city falls at once. Its owners are not sent into the battle before an attacker is there.</summary>
    static void FightForCity(RealtimeServer server, World world, WarGroup group)
    {
        var owners = world.CityOwners.GetValueOrDefault(group.City);
        var teams = group.Members.Keys.Select(group.TeamOf).Distinct().ToList();
        if (teams.Contains(owners) && !IsThere(server, group.Members.Keys.Where(player => group.TeamOf(player) != owners)))
        {
            After(server, group, DelaySeconds, later => FightForCity(server, later, group)); // he comes back, or loses his seat
            return;
        }

        if (teams.Count > 1)
        {
            group.OwnersSide = group.FindSideOf(owners);
            Fight(server, world, CityBattleMode, group.Id, [group]);
            return;
        }

        if (teams.Count == 1) TerritoryCommands.SetOwner(server, world, group.City, teams[0]);
        server.PushAll(world, client => Hears(client, group), "CityBattleQuickFinish", new { msg = new JsonObject { ["city"] = group.City, ["team"] = teams.FirstOrDefault() }.ToJsonString() });
        End(server, world, group);
    }

    static void Fight(RealtimeServer server, World world, int mode, string battleId, List<WarGroup> groups)
    {
        var room = GroupRoom.CreateForWar(mode, server.Now, battleId, groups.SelectMany(group => group.Members.Values));
        server.After(GroupRoom.LifeSeconds, later => GiveUp(server, later, room));
        foreach (var group in groups)
        {
            (group.State, group.Room) = (2, room);
            group.Owners = [.. group.Members.Keys];
            Tell(server, world, group);
            server.Call(world, room, battleId, group.Members.Keys);
        }
    }

    static bool IsThere(RealtimeServer server, IEnumerable<int> players) => players.Any(player => server.Find(player) != null);

    static object? Leave(RealtimeCall call)
    {
        var group = Find(call.Server, call.PlayerId) ?? throw RealtimeCall.Refuse(RealtimeCode.Gone);
        group.Room?.Leave(call.PlayerId);
        Remove(call.Server, call.World, group, call.PlayerId);
        return null;
    }

    static object? Kick(RealtimeCall call)
    {
        var group = Find(call.Server, call.PlayerId);
        if (group == null || group.Members.GetAt(0).Key != call.PlayerId || !int.TryParse(call["kid"], out var player) || !group.Members.ContainsKey(player))
            throw RealtimeCall.Refuse(RealtimeCode.NotAllowed);
        Remove(call.Server, call.World, group, player);
        call.Server.PushAll(call.World, client => client.PlayerId == player, "KickedOut_GW", null);
        return null;
    }

    static void Remove(RealtimeServer server, World world, WarGroup group, int player)
    {
        group.Members.Remove(player);
        server.EndCall(player, group.Room);
        if (group is { Type: "CityBattle", State: 0 }) group.FaceEachOther();
        if (group is { Type: "Trade", State: 2 } || (group.Members.Count > 0 && !LacksAttackers(world, group)))
        {
            Tell(server, world, group);
            return;
        }

        End(server, world, group);
        if (group is { Type: "Intercept", Room: { } room }) GiveUp(server, world, room);
    }

    static object? ChangeMember(RealtimeCall call)
    {
        if (!Get(call).Members.TryGetValue(call.PlayerId, out var member)) throw RealtimeCall.Refuse(RealtimeCode.Gone);
        foreach (var (name, value) in JsonObject.Create(call.Json("actorProperty"))!) member[name] = value?.DeepClone();
        Tell(call.Server, call.World, Get(call));
        return null;
    }

    static object? Chat(RealtimeCall call)
    {
        var group = Get(call);
        call.Server.PushAll(call.World, client => Hears(client, group), "UpdateGroupChat_GW", new { group = new { id = group.Id, chat = call.Json("chat") } });
        return null;
    }

    static object? StartTrade(RealtimeCall call)
    {
        var (server, group) = (call.Server, Get(call));
        if (group is not { Type: "Trade", State: 0 }) throw RealtimeCall.Refuse(RealtimeCode.Busy);
        group.State = WarGroup.Trading;
        group.StartTime = server.Now;
        group.TotalTime = server.WarSeconds * 2;
        Tell(server, call.World, group);
        Announce(server, call.World, group, "TradeStarted_GW");
        After(server, group, group.TotalTime, world => Deliver(server, world, group));
        return null;
    }

    static void Deliver(RealtimeServer server, World world, WarGroup trade)
    {
        foreach (var player in trade.Owners)
        {
            world.PlayerOf($"{player}", server.Now).Gold += TradeGold;
            server.EndCall(player, trade.Room); // he need not fight for them any more
        }

        server.PushAll(world, client => trade.Owners.Contains(client.PlayerId), "ActiveUpdateProfile", null);
        Announce(server, world, trade, "TradeSuccess_GW");
        End(server, world, trade);
    }

    /// <summary>Who was there knows it from the battle's result.</summary>
    static void TellOfLoss(RealtimeServer server, World world, WarGroup trade, BattleResult result)
    {
        foreach (var player in trade.Owners.Where(player => !result.Names(player)))
        {
            server.EndCall(player, trade.Room);
            server.SendMail(world, player, "Your goods are lost", $"They were on their way from {TerritoryCommands.NameOf(trade.City)}. The battle for them was fought without you.");
        }
    }

    static object? StartIntercept(RealtimeCall call)
    {
        var (server, group) = (call.Server, Get(call));
        var trade = server.WarGroups.Find(other => other is { Type: "Trade", State: WarGroup.Trading } && other.City == group.City);
        if (group is { Type: "Intercept", State: 0 } && trade == null) End(server, call.World, group); // the goods were there first
        if (group is not { Type: "Intercept", State: 0 or 1 } || trade == null) throw RealtimeCall.Refuse(RealtimeCode.Gone);
        if (group.State == 1) return null; // the player has joined an interception that others have begun
        group.State = 1;
        Announce(server, call.World, trade, "InterceptStarted_GW");
        After(server, group, server.WarSeconds, world => FightForGoods(server, world, trade, group));
        return null;
    }

    /// <summary>The trader is not sent into the battle before an enemy is there.</summary>
    static void FightForGoods(RealtimeServer server, World world, WarGroup trade, WarGroup interception)
    {
        if (IsThere(server, interception.Members.Keys)) Fight(server, world, TradeBattleMode, trade.Id.Replace("Trade", "TradeBattle"), [trade, interception]);
        else After(server, interception, DelaySeconds, later => FightForGoods(server, later, trade, interception)); // he comes back, loses his seat, or the goods arrive
    }

    static object? CancelIntercept(RealtimeCall call)
    {
        var group = Get(call);
        if (group.State != 1) throw RealtimeCall.Refuse(RealtimeCode.Gone);
        group.State = 0;
        Announce(call.Server, call.World, group, "InterceptCanceled_GW");
        return null;
    }

    static object? ChangeTarget(RealtimeCall call)
    {
        Get(call).ToCity = call.Number("toCity");
        Tell(call.Server, call.World, Get(call));
        return null;
    }

    /// <summary>Takes a group's next step, unless the group is gone by then or something else has happened to it.</summary>
    static void After(RealtimeServer server, WarGroup group, double seconds, Action<World> step)
    {
        var turn = group.Turn;
        server.After(seconds, world =>
        {
            if (server.WarGroups.Contains(group) && group.Turn == turn) step(world);
        });
    }

    /// <summary>Ends a battle that nobody has won. Goods that were fought for arrive.</summary>
    static void GiveUp(RealtimeServer server, World world, GroupRoom room)
    {
        if (FindTrade(server, room) is { } trade) Deliver(server, world, trade);
        EndBattle(server, world, room);
    }

    static void EndBattle(RealtimeServer server, World world, GroupRoom room)
    {
        foreach (var group in server.WarGroups.FindAll(group => group.Room?.Id == room.Id)) End(server, world, group);
    }

    static void End(RealtimeServer server, World world, WarGroup group)
    {
        if (!server.WarGroups.Remove(group)) return;
        if (group.Type == "Trade") Announce(server, world, group, "TradeChannelClose_GW");
        server.PushAll(world, client => Hears(client, group), "UpdateDisplayGroups_GW", new { groups = new Dictionary<string, object?> { [group.Id] = null } });
        if (group.Type != "Trade") return;
        foreach (var interception in server.WarGroups.FindAll(other => other is { Type: "Intercept", State: < 2 } && other.City == group.City)) End(server, world, interception);
    }

    static bool Hears(Connection client, WarGroup group) => client.Cities.Contains(group.City) || (client.WantsWarGroups && group.Members.ContainsKey(client.PlayerId));

    static void Announce(RealtimeServer server, World world, WarGroup group, string cmd) =>
        server.PushAll(world, client => Hears(client, group), cmd, new { gid = group.Id, city = group.City, toCity = group.ToCity });

    static void Tell(RealtimeServer server, World world, WarGroup group) => server.PushAll(
        world, client => Hears(client, group), "UpdateDisplayGroups_GW", new { groups = new Dictionary<string, object?> { [group.Id] = group.Describe() } });
}
