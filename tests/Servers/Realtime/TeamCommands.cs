namespace Servers.Realtime;

/// <summary>Which team a client belongs to.</summary>
static class TeamCommands
{
    public static readonly Command[] All =
    [
        new("joinTeam", "host:text tid:integer", call => Set(call, call.Number("tid"))),
        new("leftTeam", "host:text", call => Set(call, 0)),
    ];

    static object? Set(RealtimeCall call, int team)
    {
        call.Connection.TeamId = team;
        return null;
    }
}
