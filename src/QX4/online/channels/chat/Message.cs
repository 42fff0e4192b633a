using Newtonsoft.Json;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn.Realtime;

/// <summary>A message in a conversation. Its public members are saved in the conversation's file, in this order.</summary>
public class Message
{
    Fields? msgDict;

    public Message() { }

    public Message(long id, int senderId, string content, long createAt)
    {
        this.id = id;
        SenderId = senderId;
        Content = content;
        CreateAt = createAt;
    }

    /// <summary>The message's id, which increases within a conversation.</summary>
    public long id { get; set; }

    public int SenderId { get; set; }

    /// <summary>The sender's JSON object as text.</summary>
    public string Content { get; set; } = "";

    /// <summary>Time of the message in Unix seconds.</summary>
    public long CreateAt { get; set; }

    /// <summary>The members of the content with the message's time, sender and id; null if the content is no JSON object.</summary>
    [JsonIgnore]
    public Fields? MsgDict
    {
        get
        {
            msgDict ??= Json.Parse(Content) as Fields;
            if (msgDict == null) return null;
            msgDict["_stm"] = CreateAt * 1000;
            msgDict["from"] = SenderId;
            msgDict["msgId"] = id;
            return msgDict;
        }
    }

    public override string ToString() => $"id:{id}, SenderId:{SenderId},  Content:{Content}, CreateAt:{CreateAt}";
}
