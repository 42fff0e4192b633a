namespace Zarn;

/// <summary>An entry of the log of the team's dealings with others.</summary>
public class TeamDiplomacyLog : LogEntry
{
    public TeamDiplomacyLog() { }

    public TeamDiplomacyLog(Dictionary<string, object?> raw) : base(raw) { }
}
