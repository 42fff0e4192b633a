using Table = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

/// <summary>An entry in a log of the team or the territory war.</summary>
public abstract class LogEntry : IServerRecord
{
    protected LogEntry() { }

    protected LogEntry(Table raw) => (id, Content, CreateAt) = (raw.GetInt("id"), DataUtil.TryGetString(raw, "Content"), raw.GetInt("CreateAt"));

    public int id { get; set; }

    public string Content { get; set; } = "";

    public int CreateAt { get; set; }

    public override string ToString() => $"id : {id}, content : {Content}";
}
