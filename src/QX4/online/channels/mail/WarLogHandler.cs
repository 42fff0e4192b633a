namespace Zarn;

/// <summary>The player's log of this week's territory war. Pages request it.</summary>
public class WarLogHandler : RecordHandler<WarLogHandler, WarLog>
{
    public List<WarLog> Logs => MailHandler.Inst.ZarnMail.WarLogList;

    protected override List<WarLog> Records => Logs;

    protected override object Store => MailHandler.Inst.ZarnMail;

    [PublicApi]
    public long GetLocalLogId() => localMaxId;

    [PublicApi]
    public void UpdateLocalLogId() => RaiseMaxId();

    /// <summary>Sorts the log, newest first. Entries with equal times are sorted by id.</summary>
    [PublicApi]
    public void SortLogsByTime() => Logs.Sort((a, b) => (b.CreateAt, a.id).CompareTo((a.CreateAt, b.id)));

    /// <param name="callback">Called after every reply, even a refusal.</param>
    public void SyncLog(Action? callback)
    {
        var monday = (int)TimeUtil.GetMondayTimestamp(TimeManager.Inst.ServerTimestamp, TimeManager.PRCZoneOffsetSeconds);
        var update = IfStillCurrent(UpdateSyncLogResult);
        AsyncJsonRPC.Request("SyncWarLog", localMaxId, monday).OnRequestComplete(reply =>
        {
            update(reply);
            callback?.Invoke();
        });
    }

    public void UpdateSyncLogResult(JsonRPCResult reply)
    {
        if (reply.FindList("WarLogs") is { } entries) SaveLogs(FindNew(entries, raw => new WarLog(raw)));
    }

    [PublicApi]
    public bool LogExist(WarLog entry) => Holds(entry);

    public void SaveLogs(List<WarLog>? entries) => Save(entries);

    public void CleanLog()
    {
        Remove(_ => true);
        SaveLogs(null);
    }

    /// <summary>Does nothing. Scripts can replace it.</summary>
    public void Broadcast() { }

    protected override void WriteStore() => MailHandler.Inst.SaveSystemMails();
}
