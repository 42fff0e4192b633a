using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

/// <summary>A mail from the game, possibly with a reward.</summary>
public class SysMail : IReadableRecord
{
    public SysMail() { }

    public SysMail(Fields raw)
    {
        id = raw.GetInt("id");
        Title = DataUtil.TryGetString(raw, "Title");
        Content = DataUtil.TryGetString(raw, "Content");
        CreateAt = raw.GetInt("CreateAt");
        ReceiverId = raw.GetInt("ReceiverId");
        SenderId = raw.GetInt("SenderId");
        ReadStatus = raw.GetInt("ReadStatus");
        Attachment = DataUtil.TryGetString(raw, "Attachment");
        Type = raw.GetInt("type");
        ReceiveStatus = raw.GetInt("ReceiveStatus");
    }

    public int id { get; set; }

    public string Title { get; set; } = "";

    public string Content { get; set; } = "";

    public int CreateAt { get; set; }

    public int ReceiverId { get; set; }

    public int SenderId { get; set; }

    public int ReadStatus { get; set; }

    /// <summary>The reward in the format that pages read.</summary>
    public string Attachment { get; set; } = "";

    public int Type { get; set; }

    /// <summary>The state of the reward as a <see cref="MailReceiveStatus"/>.</summary>
    public int ReceiveStatus { get; set; }

    [PublicApi]
    public long GetId() => id;

    [PublicApi]
    public string GetTitle() => Title;

    [PublicApi]
    public string GetContent() => Content;

    [PublicApi]
    public int GetCreateAt() => CreateAt;

    [PublicApi]
    public int GetSenderId() => SenderId;

    [PublicApi]
    public int GetReadStatus() => ReadStatus;

    public override string ToString() =>
        $"id:{id}, 标题:{Title}, 内容:{Content}, 附件:{Attachment}, 时间戳: {CreateAt}, ReadStatus:{ReadStatus}, ReceiveStatus:{ReceiveStatus}";
}
