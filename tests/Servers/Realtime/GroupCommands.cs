using System.Text.Json.Nodes;
using Servers.Sdk;

namespace Servers.Realtime;

/// <summary>Match groups: the lobby, the seats, and the way into a battle.</summary>
static class GroupCommands
{
    const int QuickMatch = 9, TeamFight = 103;

    // A battle is put off while a client has not answered yet, but for no more than five seconds.
    const double DelaySeconds = 0.1;
    const int MostDelays = 50;

    public static readonly Command[] All =
    [
        new("SubscribeGroup", "lobby:text", Subscribe),
        new("UnSubscribeGroup", "", Unsubscribe),
        new("createGroup", "gid:text lobby:text host:text? gameMode:integer terrain:integer gameVersion:text actorProperty:object teamMatchLeague:flag roomLevel:integer gameTime?:integer", Create),
        new("joinGroup", "gid:text actorProperty:object pos?:integer altPos?:integers", Join),
        new("leaveGroup", "forBattle:flag", Leave),
        new("updateActorProperty", "actorProperty:object", ChangeMember),
        new("updateGroupProperty", "groupProperty:object", ChangeGroup),
        new("startMatch", "mmt?:integer", StartMatch),
        new("cancelMatch", "", CancelMatch),
        new("KickInGroup", "kid:text", Kick),
        new("BroadcastToChannel", "declarInfo:object", Advertise),
        new("ChatInGroup", "chat:object", Chat),
        new("ReadyToStart", "gid:text", GetReady),
    ];

    /// <summary>A player who was in a group when the connection broke is still in it.</summary>
    public static void Restore(RealtimeCall call)
    {
        if (Find(call.Server, call.PlayerId) is not { State: < 4 } group) return;
        if (group.State == 3) group.Ready.Add(call.PlayerId); // he has missed the question
        call.Server.PushAll(call.World, client => client == call.Connection, "UpdateGroup", new { group = group.Describe() });
    }

    /// <summary>Takes a player who has not come back out of his group.</summary>
    public static void Forget(RealtimeServer server, World world, int player)
    {
        if (server.Find(player) == null && Find(server, player) is { } group) Remove(server, world, group, player);
    }

    static MatchGroup? Find(RealtimeServer server, int player) => server.Groups.Find(group => group.Members.ContainsKey(player));

    static MatchGroup GroupOf(RealtimeCall call) => Find(call.Server, call.PlayerId) ?? throw RealtimeCall.Refuse(RealtimeCode.Gone);

    static JsonObject ObjectOf(RealtimeCall call, string argument) => JsonObject.Create(call.Json(argument))!;

    static object Subscribe(RealtimeCall call)
    {
        call.Connection.WantsLobby = true;
        return new { groups = call.Server.Groups.Select(group => group.DescribeForLobby()).Where(group => group != null) };
    }

    static object? Unsubscribe(RealtimeCall call)
    {
        call.Connection.WantsLobby = false;
        return null;
    }

    static object Create(RealtimeCall call)
    {
        CheckFree(call);
        var group = new MatchGroup(call["gid"])
        {
            Mode = call.Number("gameMode"),
            Terrain = call.Number("terrain"),
            RoomLevel = call.Number("roomLevel"),
            GameTime = call.Has("gameTime") ? call.Number("gameTime") : 0,
        };
        group.Add(call.PlayerId, ObjectOf(call, "actorProperty"), []);
        call.Server.Groups.Add(group);
        call.Connection.WantsLobby = false;
        return new { group = group.Describe() };
    }

    static object Join(RealtimeCall call)
    {
        CheckFree(call);
        var group = call.Server.Groups.Find(group => group.Id == call["gid"] && group is { State: 0, IsFull: false }) ?? throw RealtimeCall.Refuse(RealtimeCode.Gone);
        group.Add(call.PlayerId, ObjectOf(call, "actorProperty"), [.. call.Has("pos") ? [call.Number("pos")] : (int[])[], .. call.Has("altPos") ? call.Numbers("altPos") : []]);
        call.Connection.WantsLobby = false;
        return Changed(call, group);
    }

    static void CheckFree(RealtimeCall call)
    {
        if (Find(call.Server, call.PlayerId) != null) throw RealtimeCall.Refuse(RealtimeCode.Busy, "the player is in a group already");
    }

    static object? Leave(RealtimeCall call)
    {
        Remove(call.Server, call.World, GroupOf(call), call.PlayerId);
        return null;
    }

    static void Remove(RealtimeServer server, World world, MatchGroup group, int player)
    {
        group.Members.Remove(player);
        group.Ready.Remove(player);
        if (group.Members.Count == 0) server.Groups.Remove(group);
        if (group.State < 3) Tell(server, world, group, caller: null);
    }

    static object ChangeMember(RealtimeCall call)
    {
        var group = GroupOf(call);
        foreach (var (name, value) in ObjectOf(call, "actorProperty")) group.Members[call.PlayerId][name] = value?.DeepClone();
        return Changed(call, group);
    }

    static object ChangeGroup(RealtimeCall call)
    {
        var group = OwnGroup(call);
        foreach (var (name, value) in ObjectOf(call, "groupProperty"))
        {
            var number = (int)value!;
            switch (name)
            {
                case "gameMode": group.Mode = number; break;
                case "terrain": group.Terrain = number; break;
                case "gameTime": group.GameTime = number; break;
                case "roomLevel": group.RoomLevel = number; break;
                default: throw RealtimeCall.Refuse(RealtimeCode.MessageFormatError, $"a group has no {name}");
            }
        }

        return Changed(call, group);
    }

    static MatchGroup OwnGroup(RealtimeCall call) => GroupOf(call) is var group && group.Master == call.PlayerId ? group : throw RealtimeCall.Refuse(RealtimeCode.NotAllowed);

    static object Kick(RealtimeCall call)
    {
        var group = OwnGroup(call);
        if (!int.TryParse(call["kid"], out var player) || !group.Members.ContainsKey(player)) throw RealtimeCall.Refuse(RealtimeCode.Gone);
        Remove(call.Server, call.World, group, player);
        call.Server.PushAll(call.World, client => client.PlayerId == player, "KickedOut", null);
        call.Server.PushAll(call.World, client => client.PlayerId == player, "UpdateGroup", new { group = (object?)null });
        return new { group = group.Describe() };
    }

    static object Advertise(RealtimeCall call)
    {
        var group = GroupOf(call);
        group.Declaration = ObjectOf(call, "declarInfo");
        group.Declaration["54"] = call.NowMs / 1000;
        return Changed(call, group);
    }

    static object? Chat(RealtimeCall call)
    {
        var group = GroupOf(call);
        call.Server.PushAll(call.World, client => group.Members.ContainsKey(client.PlayerId), "UpdateGroupChat", new { group = new { chat = call.Json("chat") } });
        return null;
    }

    static object CancelMatch(RealtimeCall call)
    {
        var group = GroupOf(call);
        if (group.State == 2) group.State = 0;
        return Changed(call, group);
    }

    /// <summary>The group waits a moment for others that want the same battle. AI pilots take the seats that stay empty.</summary>
    static object StartMatch(RealtimeCall call)
    {
        var group = OwnGroup(call);
        if (group.State != 0) throw RealtimeCall.Refuse(RealtimeCode.Busy, "the group is not waiting");
        group.State = 2;
        call.Server.After(call.Server.MatchSeconds, world => Prepare(call.Server, world, group));
        return Changed(call, group);
    }

    static void Prepare(RealtimeServer server, World world, MatchGroup first)
    {
        if (first.State != 2 || first.Members.Count == 0) return;
        var groups = Meeting(server, first);
        foreach (var group in groups)
        {
            group.State = 3;
            server.PushAll(world, client => group.Members.ContainsKey(client.PlayerId), "PrepareToStartGame", new { gid = group.Id });
        }

        server.After(server.MatchSeconds, later => StartWhenReady(server, later, groups, MostDelays));
    }

    static void StartWhenReady(RealtimeServer server, World world, List<MatchGroup> groups, int delays)
    {
        var isReady = groups.TrueForAll(group => group.Members.Keys.All(player => server.Find(player) == null || group.Ready.Contains(player)));
        if (isReady || delays == 0) Start(server, world, groups);
        else server.After(DelaySeconds, later => StartWhenReady(server, later, groups, delays - 1));
    }

    /// <summary>The group and others that look for the same battle, as long as there are seats. A quick battle is fought over any landscape.</summary>
    static List<MatchGroup> Meeting(RealtimeServer server, MatchGroup first)
    {
        List<MatchGroup> groups = [first];
        foreach (var group in server.Groups)
        {
            var wantsTheSame = group != first && group.State == 2 && group.Mode == first.Mode && (group.Mode == QuickMatch || group.Terrain == first.Terrain);
            if (wantsTheSame && groups.Sum(other => other.Members.Count) + group.Members.Count <= first.Seats) groups.Add(group);
        }

        return groups;
    }

    /// <summary>The members by group. A group changes sides as a whole where that makes the sides more equal, so two lone players fight each other.</summary>
    static IEnumerable<(string GroupId, List<JsonObject> Members)> TakeSides(List<MatchGroup> groups)
    {
        var lead = 0; // of the even seats' side, in players
        foreach (var group in groups)
        {
            var own = group.Lead;
            var changes = Math.Abs(lead - own) < Math.Abs(lead + own);
            lead += changes ? -own : own;
            yield return (group.Id, changes ? group.OnOtherSides() : [.. group.Members.Values]);
        }
    }

    static void Start(RealtimeServer server, World world, List<MatchGroup> groups)
    {
        var first = groups[0];
        var members = TakeSides(groups);
        var room = GroupRoom.Create(first.Mode == QuickMatch ? TeamFight : first.Mode, first.Terrain, first.RoomLevel, server.Now, members, first.GameTime);
        foreach (var group in groups)
        {
            group.State = 4;
            server.Call(world, room, group.Id, group.Members.Keys);
            foreach (var player in group.Members.Keys.Where(player => server.Find(player) == null || !group.Ready.Contains(player)).ToList())
                Remove(server, world, group, player); // who misses the battle is free for another
        }
    }

    static object? GetReady(RealtimeCall call)
    {
        var group = GroupOf(call);
        if (group.Id != call["gid"] || group.State != 3) throw RealtimeCall.Refuse(RealtimeCode.NotAllowed);
        group.Ready.Add(call.PlayerId);
        return null;
    }

    /// <summary>Tells the other members and the lobby. The caller has the group in the reply.</summary>
    static object Changed(RealtimeCall call, MatchGroup group)
    {
        Tell(call.Server, call.World, group, call.Connection);
        return new { group = group.Describe() };
    }

    static void Tell(RealtimeServer server, World world, MatchGroup group, Connection? caller)
    {
        server.PushAll(world, client => client != caller && group.Members.ContainsKey(client.PlayerId), "UpdateGroup", new { group = group.Describe() });
        server.PushAll(world, client => client.WantsLobby, "UpdateDisplayGroups", new { groups = new Dictionary<string, object?> { [group.Id] = group.DescribeForLobby() } });
    }
}
