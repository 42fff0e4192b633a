namespace Zarn;

/// <summary>An entry of the player's log of the territory war.</summary>
public class WarLog : LogEntry
{
    public WarLog() { }

    public WarLog(Dictionary<string, object?> raw) : base(raw) { }

    public override string ToString() => $"id:{id}, Content:{Content}";
}
