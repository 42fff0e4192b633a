using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

/// <summary>An entry in a log of the team or the territory war.</summary>
public abstract class LogEntry : IServerRecord
{
    protected LogEntry() { }

    protected LogEntry(Fields raw)
    {
        id = raw.GetInt("id");
        Content = DataUtil.TryGetString(raw, "Content");
        CreateAt = raw.GetInt("CreateAt");
    }

    public int id { get; set; }

    public string Content { get; set; } = "";

    public int CreateAt { get; set; }

    public override string ToString() => $"id : {id}, content : {Content}";
}
