namespace Zarn;

/// <summary>The reports on the player's battles. Pages request them.</summary>
public class BattleReportHandler : RecordHandler<BattleReportHandler, BattleReport>
{
    public List<BattleReport> BattleReports => MailHandler.Inst.ZarnMail.BattleReportList;

    /// <summary>The number of unread reports.</summary>
    public int MailsCnt => BattleReports.CountUnread();

    protected override List<BattleReport> Records => BattleReports;

    protected override object Store => MailHandler.Inst.ZarnMail;

    [PublicApi]
    public long GetLocalReportId() => localMaxId;

    [PublicApi]
    public void UpdateLocalReportId() => RaiseMaxId();

    public void SyncBattleReport() =>
        AsyncJsonRPC.Request("MailLogic:SyncBattleReport", localMaxId).OnRequestSuccess(IfStillCurrent(UpdateSyncBattleReportResult));

    public void UpdateSyncBattleReportResult(JsonRPCResult reply)
    {
        if (reply["BattleReports"] is not List<object?> reports) return;
        SaveReports(FindNew(reports, raw => new BattleReport(raw)));
        Broadcast();
    }

    [PublicApi]
    public bool ReportExist(BattleReport report) => Holds(report);

    public void SaveReports(List<BattleReport>? reports) => Save(reports);

    public void Broadcast() => LunoEnvManager.Inst.Env.Run("LuaMessenger:Broadcast(MessengerName.MSG_BattleReportUpdate)");

    public void Read(BattleReport report)
    {
        BattleReports.MarkRead(report);
        Broadcast();
        SaveReports(null);
    }

    public void ReadAll()
    {
        if (!BattleReports.MarkAllRead()) return;
        Broadcast();
        SaveReports(null);
    }

    /// <summary>Deletes all reports that were read.</summary>
    public void DeleteAll()
    {
        Remove(report => report.ReadStatus == (int)MailReadStatus.Read);
        Broadcast();
        SaveReports(null);
    }

    protected override void WriteStore() => MailHandler.Inst.SaveSystemMails();
}
