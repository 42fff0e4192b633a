/*
 * Carries one team mail between the server's reply, the local list and the scripts. The
 * constructor with a dictionary copies the reply's members by name, while the other leaves empty
 * strings and zeros to be filled in through the setters. TeamMailHandler creates the mails, and
 * ZarnTeamMail holds them in the list that it writes to its file.
 */
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

/// <summary>A mail from a member to the whole team.</summary>
public class TeamMail : IReadableRecord
{
    public TeamMail() { }

    public TeamMail(Fields raw)
    {
        id = raw.GetInt("id");
        SenderName = DataUtil.TryGetString(raw, "SenderName");
        SenderTitle = raw.GetInt("SenderTitle");
        Title = DataUtil.TryGetString(raw, "Title");
        Content = DataUtil.TryGetString(raw, "Content");
        CreateAt = raw.GetInt("CreateAt");
        ReceiverId = raw.GetInt("ReceiverId");
        SenderId = raw.GetInt("SenderId");
        ReadStatus = raw.GetInt("ReadStatus");
    }

    public int id { get; set; }

    public string SenderName { get; set; } = "";

    /// <summary>The sender's rank in the team.</summary>
    public int SenderTitle { get; set; }

    public string Title { get; set; } = "";

    public string Content { get; set; } = "";

    /// <summary>
    /// Unix seconds, because TeamRecordHandler compares it with the time at which the player joined
    /// the team: a mail from exactly that second still counts as wanted.
    /// </summary>
    public int CreateAt { get; set; }

    public int ReceiverId { get; set; }

    public int SenderId { get; set; }

    /// <summary>
    /// Holds a MailReadStatus as a number. DeleteAll removes just the mails whose value equals
    /// MailReadStatus.Read.
    /// </summary>
    public int ReadStatus { get; set; }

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
        $"id:{id}, 标题:{Title}, 内容:{Content}, CreateAt:{CreateAt}, SenderId:{SenderId}, ReceiverId:{ReceiverId}, ReadStatus:{ReadStatus}";
}
