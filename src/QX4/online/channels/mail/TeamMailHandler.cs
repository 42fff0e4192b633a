/*
 * Fetches the team's mails from the game server and keeps the stored list, the scripts and the
 * file in step. SyncMail sends the highest local id, and UpdateSyncMailResult turns the reply into
 * new records, saves them and notifies the scripts. Read, ReadAll and DeleteAll change the list in
 * place, then broadcast and save without new mails. The list itself belongs to MailHandler's
 * ZarnTeamMail.
 */
namespace Zarn;

/// <summary>The mail of the player's team.</summary>
public class TeamMailHandler : TeamRecordHandler<TeamMailHandler, TeamMail>
{
    public List<TeamMail> Mails => MailHandler.Inst.ZarnTeamMail.TeamMailList;

    /// <summary>The number of unread mails.</summary>
    public int MailsCnt => Mails.CountUnread();

    protected override List<TeamMail> Records => Mails;

    public override void Init(int maxId)
    {
        Log.Info($"Init _localMaxId {maxId}");
        // Must precede the base call, which does nothing while teamId is 0.
        teamId = ProfileProxyCache.TeamProfile_TeamId;
        base.Init(maxId);
    }

    public override void SetTeamId(int teamId, long transferTime)
    {
        Log.Info($"SetTeamId {teamId} {transferTime}");
        base.SetTeamId(teamId, transferTime);
    }

    public long GetLocalMailId() => teamId != 0 ? localMaxId : 0;

    public void SyncMail()
    {
        if (teamId != 0) AsyncJsonRPC.Request("MailLogic:SyncTeamMail", localMaxId).OnRequestSuccess(IfStillCurrent(UpdateSyncMailResult));
    }

    public void UpdateSyncMailResult(JsonRPCResult reply)
    {
        // The team is checked again here, since this method is public and can be called without
        // SyncMail.
        if (teamId == 0 || !reply.TryGetValue("TeamMails", out var value)) return;
        if (value is List<object?> mails) SaveMails(FindNew(mails, raw => new TeamMail(raw)));
        // Runs even if no mail was new or the value was no list.
        Broadcast();
    }

    [PublicApi]
    public bool MailExist(TeamMail mail) => Holds(mail);

    public void SaveMails(List<TeamMail>? mails) => Save(mails);

    public void Broadcast() => LunoEnvManager.Inst.Env.Run("LuaMessenger:Broadcast(MessengerName.MSG_TeamMailUpdate)");

    public void Read(TeamMail mail)
    {
        Mails.MarkRead(mail);
        Broadcast();
        SaveMails(null);
    }

    public void ReadAll()
    {
        // With nothing unread, both the broadcast and the save are skipped.
        if (!Mails.MarkAllRead()) return;
        Broadcast();
        SaveMails(null);
    }

    /// <summary>Deletes all mails that were read.</summary>
    public void DeleteAll()
    {
        Remove(mail => mail.ReadStatus == (int)MailReadStatus.Read);
        Broadcast();
        SaveMails(null);
    }
}
