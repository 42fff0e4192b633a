using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using RoomProtocol;
using Servers.Game;
using Servers.Sdk;

namespace Servers.Realtime;

/// <summary>The stand-in realtime server. It shares the world, keys, faults and complaints of the account server.</summary>
public sealed class RealtimeServer(SdkServer accounts)
{
    public const string Path = "/realtime";

    const string Heartbeat = "{}";
    const int LargestMessage = 1 << 20;
    const double TickSeconds = 0.05;

    readonly ConcurrentDictionary<int, Connection> online = [];

    /// <summary>Each player's last connection, whether it is open or not.</summary>
    readonly ConcurrentDictionary<int, Connection> last = [];

    /// <summary>The battle that each player was called to, until they come to the room server. A call can get lost with the player's connection.</summary>
    readonly ConcurrentDictionary<int, (GroupRoom Room, string GroupId)> calls = [];

    public Keys Keys => accounts.Keys;

    public static IReadOnlyDictionary<string, Command> Commands { get; } =
        ((Command[])[.. SessionCommands.All, .. OnlineStateCommands.All, .. ChatRoomCommands.All, .. TeamCommands.All, .. TerritoryCommands.All,
            .. MessageCommands.All, .. GroupCommands.All, .. WarCommands.All, .. RaidCommands.All])
        .ToDictionary(command => command.Name);

    /// <summary>Where the battles of groups are held. Clients know the port themselves.</summary>
    public string RoomAddress { get; set; } = "127.0.0.1";

    /// <summary>How long a group looks for opponents, and then prepares its battle.</summary>
    public double MatchSeconds { get; set; } = 2;

    /// <summary>How long a group that waits keeps the seat of a player whose connection broke.</summary>
    public double AbsenceSeconds { get; set; } = 20;

    /// <summary>How long a battle awaits the players who were called, from the first one on: as the room server's table has it.</summary>
    public double JoinSeconds { get; set; } = 30;

    /// <summary>How long each step of the territory war takes.</summary>
    public double WarSeconds { get; set; } = 10;

    /// <summary>Every command that was accepted, oldest first.</summary>
    public ConcurrentQueue<(int Player, string Command)> Received { get; } = [];

    /// <summary>The clients that are logged in. Change them only under the world's lock.</summary>
    public ICollection<Connection> Online => online.Values;

    internal List<MatchGroup> Groups { get; } = [];

    internal List<WarGroup> WarGroups { get; } = [];

    internal List<RaidGroup> Raids { get; } = [];

    /// <summary>Unix seconds.</summary>
    internal long Now => accounts.Time.GetUtcNow().ToUnixTimeSeconds();

    public Connection? Find(int player) => online.GetValueOrDefault(player);

    /// <summary>Closes a player's connection. False when he has none.</summary>
    public bool Close(int player, int code) => Tell(player, client => client.Close(code));

    /// <summary>Breaks a player's connection without a close.</summary>
    public bool Drop(int player) => Tell(player, client => client.Drop());

    /// <summary>Sends a player any text. False when he is not online.</summary>
    public bool Push(int player, string json) => Tell(player, client => client.Send(json));

    /// <summary>Sends a player a push with a fresh number.</summary>
    /// <param name="members">An object whose members the push gets.</param>
    public bool Push(int player, string cmd, object? members) => Push(player, accounts.With(world => WritePush(world, cmd, members)));

    /// <summary>Sends all players that fit the same push. Call it under the world's lock.</summary>
    internal void PushAll(World world, Func<Connection, bool> fits, string cmd, object? members)
    {
        var push = WritePush(world, cmd, members);
        foreach (var client in Online.Where(fits)) client.Send(push);
    }

    /// <summary>Calls players to a battle, each with a ticket of their own. Who is not there is called at the next login. Call it under the world's lock.</summary>
    internal void Call(World world, GroupRoom room, string groupId, IEnumerable<int> players)
    {
        foreach (var player in players)
        {
            calls[player] = (room, groupId);
            if (Find(player) is { } client) RepeatCall(world, client);
        }
    }

    /// <summary>
    /// Calls a player who has not come to his battle yet. If it has begun without him, he gets a mail instead: the call would take him out of another battle
    /// for nothing. Call it under the world's lock.
    /// </summary>
    internal void RepeatCall(World world, Connection client)
    {
        if (!calls.TryGetValue(client.PlayerId, out var call) || call.Room.ExpireAt <= Now) return;
        if (Now - call.Room.FirstCameAt >= JoinSeconds)
        {
            EndCall(client.PlayerId, call.Room);
            WarCommands.Miss(this, world, client.PlayerId, call.Room);
            TellOfMissedCall(world, client.PlayerId, "It has begun without you.");
            return;
        }

        var (room, groupId) = call;
        var ticket = TicketFor(client.PlayerId, room);
        client.Send(WritePush(world, "StartGame", new { roomId = room.Id, data = room.Data, server = RoomAddress, expireAt = room.ExpireAt, groupId, ticket }));
    }

    /// <summary>The player need not come to that battle any more. If he has been called to another one since, that call stays.</summary>
    /// <param name="room">Null if the battle has not been called yet.</param>
    internal void EndCall(int player, GroupRoom? room)
    {
        if (calls.TryGetValue(player, out var call) && call.Room == room) calls.TryRemove(KeyValuePair.Create(player, call));
    }

    /// <summary>Nobody is called to a battle that is over. Who has missed it gets a mail. Call it under the world's lock.</summary>
    internal void EndCalls(World world, BattleResult result)
    {
        foreach (var (player, call) in calls)
        {
            if (!call.Room.IsDecidedBy(result)) continue;
            EndCall(player, call.Room);
            if (!result.Names(player)) TellOfMissedCall(world, player, "It is over now.");
        }
    }

    void TellOfMissedCall(World world, int player, string outcome) =>
        SendMail(world, player, "A battle without you", $"You were called to a battle, but could not be reached. {outcome}");

    /// <summary>Tells a player what has happened without him. Call it under the world's lock.</summary>
    internal void SendMail(World world, int player, string title, string content)
    {
        MailMethods.Send(world, world.PlayerOf($"{player}", Now), title, content, attachment: "", Now);
        PushAll(world, client => client.PlayerId == player, "SyncMail", null);
    }

    /// <summary>With it the player proves to the room server who they are.</summary>
    internal string TicketFor(int player, GroupRoom room) => Keys.Seal("room", $"{room.ExpireAt} {room.Id} {player}");

    /// <summary>Tells a room server what is wrong with a client: see <see cref="RoomServer.ServerSettings.Authenticate"/>. Those without a ticket play without an account.</summary>
    public string? CheckTicket(Dictionary<string, object?> values)
    {
        if (!values.TryGetValue(Transport.TicketKey, out var ticket)) return null;
        if (Keys.Unseal("room", ticket as string)?.Split(' ') is not [var expireAt, var room, var player]
            || player != values[Transport.UserIdKey] as string || long.Parse(expireAt) <= Now) return "The ticket is not valid.";
        var id = int.Parse(player);
        if (!calls.TryGetValue(id, out var call) || call.Room.Id != room) return null;
        call.Room.FirstCameAt ??= Now;
        EndCall(id, call.Room);
        return null;
    }

    /// <summary>
    /// Runs a step of a group's life under the world's lock. Its time is counted in ticks, because clients can't act while a busy machine halts the
    /// process.
    /// </summary>
    internal void After(double seconds, Action<World> step)
    {
        _ = Run();

        async Task Run()
        {
            for (var left = seconds; left > 0; left -= TickSeconds) await Task.Delay(TimeSpan.FromSeconds(Math.Min(left, TickSeconds)));
            accounts.With(world =>
            {
                step(world);
                return true;
            });
        }
    }

    /// <param name="url">The web server's.</param>
    public static string UrlAt(string url) => url.Replace("http", "ws") + Path;

    internal void HostIn(WebApplication app) => app.Map(Path, Serve);

    /// <summary>The same player's other connection is closed.</summary>
    internal void Enter(Connection connection, int player)
    {
        if (online.TryGetValue(player, out var other) && other != connection) other.Close((int)RealtimeCode.SessionConflict);
        connection.PlayerId = player;
        online[player] = last[player] = connection;
    }

    static string WritePush(World world, string cmd, object? members) => Write(new() { ["cmd"] = cmd, ["_sn"] = ++world.LastSn }, members);

    static string Write(JsonObject message, object? members)
    {
        foreach (var (name, value) in JsonSerializer.SerializeToNode(members)?.AsObject() ?? []) message[name] = value?.DeepClone();
        return message.ToJsonString();
    }

    bool Tell(int player, Action<Connection> tell)
    {
        if (Find(player) is not { } client) return false;
        tell(client);
        return true;
    }

    async Task Serve(HttpContext context)
    {
        using var socket = await context.WebSockets.AcceptWebSocketAsync(new WebSocketAcceptContext { DangerousEnableCompression = true });
        var connection = new Connection(socket, context.Abort);
        var writing = connection.Write();
        try
        {
            var buffer = new byte[LargestMessage];
            while (await connection.Read(buffer, context.RequestAborted) is { } text)
            {
                if (text == Heartbeat) connection.Send(Heartbeat);
                else _ = Answer(connection, text);
            }
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException)
        {
            // the client is gone
        }

        connection.End();
        await writing;
        Leave(connection);
    }

    void Leave(Connection connection)
    {
        if (!online.TryRemove(KeyValuePair.Create(connection.PlayerId, connection))) return;
        connection.OnlineState = 0;
        accounts.With(world => OnlineStateCommands.Report(this, world, connection));
        After(AbsenceSeconds, world =>
        {
            if (last[connection.PlayerId] != connection) return; // he has been back since
            GroupCommands.Forget(this, world, connection.PlayerId);
            WarCommands.Forget(this, world, connection.PlayerId);
        });
    }

    /// <summary>Commands are served in their order, except those that a fault delays.</summary>
    async Task Answer(Connection connection, string text)
    {
        var (id, command, arguments) = Read(text);
        if (command == null)
        {
            accounts.Complain("realtime", arguments == null ? "a message is no command" : "there is no such command");
            connection.Close((int)RealtimeCode.MessageFormatError);
            return;
        }

        var fault = accounts.Faults.Take(command.Name);
        switch (fault)
        {
            case Fault.Status status:
                connection.Close(status.Code);
                return;
            case Fault.Garbage:
                connection.Send("<html>Not what you asked for");
                return;
            case Fault.NoAnswer:
                return;
            case Fault.Delay delay:
                await delay.Until;
                break;
        }

        Run(connection, id, command, arguments!, fault);
    }

    void Run(Connection connection, int id, Command command, Dictionary<string, JsonElement> arguments, Fault? fault)
    {
        try
        {
            if (fault is Fault.Refuse refuse) throw new Refusal(refuse.Code);
            accounts.With(world =>
            {
                if (connection.PlayerId == 0 && command.Name != SessionCommands.Login) throw RealtimeCall.Refuse(RealtimeCode.SessionRequired, "nobody is logged in");
                CheckArguments(command, arguments);
                var call = new RealtimeCall(this, world, connection, accounts.Time.GetUtcNow().ToUnixTimeMilliseconds(), arguments);
                var reply = Write(new() { ["i"] = id, ["code"] = 0 }, command.Answer(call));
                Received.Enqueue((connection.PlayerId, command.Name));
                if (fault is Fault.DoneButNotAnswered) connection.Drop();
                else connection.Send(reply);
                if (fault is Fault.AnsweredTwice) connection.Send(reply);
                return true;
            });
        }
        catch (Refusal refusal)
        {
            if (refusal.Complaint != null) accounts.Complain(command.Name, refusal.Complaint);
            connection.Send(Write(new() { ["i"] = id, ["code"] = (int)refusal.Code, ["msg"] = refusal.Message }, null));
            if (command.Name == SessionCommands.Login) connection.Close((int)refusal.Code);
        }
    }

    /// <summary>The arguments are null for what is no command.</summary>
    static (int Id, Command? Command, Dictionary<string, JsonElement>? Arguments) Read(string text)
    {
        try
        {
            var members = JsonDocument.Parse(text).RootElement.EnumerateObject().ToList();
            if (members is not [{ Name: "i" } id, .. var arguments, { Name: "cmd" } name]) return default;
            return (id.Value.GetInt32(), Commands.GetValueOrDefault(name.Value.GetString() ?? ""), arguments.ToDictionary(member => member.Name, member => member.Value));
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException or ArgumentException)
        {
            return default;
        }
    }

    static void CheckArguments(Command command, Dictionary<string, JsonElement> arguments)
    {
        var known = command.Arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(argument => argument.Split(':'))
            .Where(argument => !argument[0].EndsWith('?') || arguments.ContainsKey(argument[0][..^1]))
            .Select(argument => (Name: argument[0].TrimEnd('?'), Kind: argument[1])).ToList();
        if (!known.Select(argument => argument.Name).SequenceEqual(arguments.Keys) || !known.TrueForAll(argument => CallReader.Kinds[argument.Kind](arguments[argument.Name])))
            throw RealtimeCall.Refuse(RealtimeCode.MessageFormatError, $"the arguments must be: {command.Arguments}");
    }
}
