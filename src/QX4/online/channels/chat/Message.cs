using Newtonsoft.Json;
using Table = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn.Realtime;

/// <summary>A message of a conversation. Its public members, in their order, are those of the conversation's file.</summary>
public class Message
{
    Table? msgDict;

    public Message() { }

    public Message(long id, int senderId, string content, long createAt) => (this.id, SenderId, Content, CreateAt) = (id, senderId, content, createAt);

    /// <summary>Rises with each message of the conversation.</summary>
    public long id { get; set; }

    public int SenderId { get; set; }

    /// <summary>The sender's JSON object as text.</summary>
    public string Content { get; set; } = "";

    /// <summary>Unix seconds.</summary>
    public long CreateAt { get; set; }

    /// <summary>The content's members with the message's own time, sender and id; null when the content is no JSON object.</summary>
    [JsonIgnore]
    public Table? MsgDict
    {
        get
        {
            msgDict ??= Json.Parse(Content) as Table;
            if (msgDict == null) return null;
            (msgDict["_stm"], msgDict["from"], msgDict["msgId"]) = (CreateAt * 1000, SenderId, id);
            return msgDict;
        }
    }

    public override string ToString() => $"id:{id}, SenderId:{SenderId},  Content:{Content}, CreateAt:{CreateAt}";
}
