namespace Zarn;

/// <summary>An entry of the team's log.</summary>
public class TeamLog : LogEntry
{
    public TeamLog() { }

    public TeamLog(Dictionary<string, object?> raw) : base(raw) { }
}
