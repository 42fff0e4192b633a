namespace Zarn;

/// <summary>An entry in the log of the team's relations to other teams.</summary>
public class TeamDiplomacyLog : LogEntry
{
    public TeamDiplomacyLog() { }

    public TeamDiplomacyLog(Dictionary<string, object?> raw) : base(raw) { }
}
