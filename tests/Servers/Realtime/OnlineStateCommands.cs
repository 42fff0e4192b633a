using Servers.Sdk;

namespace Servers.Realtime;

/// <summary>Where players are, and who wants to know.</summary>
static class OnlineStateCommands
{
    public static readonly Command[] All =
    [
        new("FollowOS", "fid:integers append:flag", Follow),
        new("GetOS", "pid:integers", call => new { state = StatesOf(call, "pid") }),
        new("UpdateOS", "state:integer", Update),
    ];

    /// <summary>Tells the followers of a player his state.</summary>
    public static bool Report(RealtimeServer server, World world, Connection connection)
    {
        server.PushAll(world, client => client.Follows.Contains(connection.PlayerId), "OSC", new { p = connection.PlayerId, s = connection.OnlineState });
        return true;
    }

    static object Follow(RealtimeCall call)
    {
        if (!call.Flag("append")) call.Connection.Follows.Clear();
        call.Connection.Follows.UnionWith(call.Numbers("fid"));
        return new { state = StatesOf(call, "fid") };
    }

    static object? Update(RealtimeCall call)
    {
        call.Connection.OnlineState = call.Number("state");
        Report(call.Server, call.World, call.Connection);
        return null;
    }

    /// <summary>Only of those who are online.</summary>
    static Dictionary<string, int> StatesOf(RealtimeCall call, string argument) =>
        call.Numbers(argument).Distinct().Select(call.Server.Find).OfType<Connection>().ToDictionary(client => $"{client.PlayerId}", client => client.OnlineState);
}
