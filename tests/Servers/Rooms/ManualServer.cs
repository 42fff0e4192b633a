using RoomServer;

namespace Servers;

/// <summary>A room server without sockets, on a clock that the test advances. Its puppets hear the answer inside the call that causes it.</summary>
public sealed class ManualServer
{
    double nowMs;

    /// <param name="authenticate">See <see cref="ServerSettings.Authenticate"/>.</param>
    public ManualServer(Func<Dictionary<string, object?>, string?>? authenticate = null) =>
        Switchboard = new Switchboard(TestRooms.Settings with { RealClock = () => nowMs, BattleClock = () => nowMs, Log = Log.Add, Authenticate = authenticate });

    public Switchboard Switchboard { get; }

    public List<string> Log { get; } = [];

    /// <summary>Its clock.</summary>
    public double Seconds => nowMs / 1000;

    public void Advance(double seconds)
    {
        for (var end = nowMs + seconds * 1000; nowMs < end; Switchboard.Tick()) nowMs = Math.Min(end, nowMs + 100);
    }

    /// <summary>A battle that has begun, with players named "p1", "p2" and so on. The first is the master.</summary>
    public Puppet[] StartBattle(int mode, int players, string room = "room")
    {
        Puppet[] puppets = [.. Enumerable.Range(1, players).Select(number => new Puppet($"p{number}", this))];
        foreach (var puppet in puppets) puppet.JoinBattle(room, $$"""{ "mode": {{mode}}, "humans": {{players}} }""");
        foreach (var puppet in puppets) puppet.ReportLoaded();
        return puppets;
    }
}
