using System.Runtime.Serialization;

namespace Zarn.Realtime;

/// <summary>A conversation in its file format.</summary>
public class ZarnMessage
{
    public const int maxMsgCntInLocal = 500;

    public int ConvId;

    /// <summary>The lowest message id that the server has; 0 while it is unknown.</summary>
    public long MinMsgId;

    public int UnReadMsgCount;
    public List<Message> MsgList = [];

    /// <summary>The highest message id in the list. The server is asked for later messages.</summary>
    public long GetLocalId() => MsgList.Count == 0 ? 0 : MsgList.Max(message => message.id);

    public void Sort() => MsgList.Sort((a, b) => a.id.CompareTo(b.id));

    /// <summary>Saves the newest messages.</summary>
    /// <param name="name">A file of the data folder.</param>
    public void Save2File(string name)
    {
        Sort();
        if (MsgList.Count > maxMsgCntInLocal)
        {
            Log.Info($"[ZarnMessage] Trimming MsgList from {MsgList.Count} to {maxMsgCntInLocal}");
            MsgList = MsgList[^maxMsgCntInLocal..];
        }

        CacheFile.Save(name, this);
    }

    [OnDeserialized]
    void OnRead(StreamingContext context)
    {
        RecordStore.Check(MsgList);
        Sort();
    }
}
