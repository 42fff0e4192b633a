using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

/// <summary>System mails and their rewards.</summary>
public class SysMailHandler : RecordHandler<SysMailHandler, SysMail>
{
    /// <summary>Identifies the present player's mail; empty until the player is known.</summary>
    string tableName = "";

    public List<SysMail> Mails => MailHandler.Inst.ZarnMail.SysMailList;

    /// <summary>The number of mails that are unread or have an unclaimed reward.</summary>
    public int MailsCnt => Mails.Count(mail => mail.ReadStatus == (int)MailReadStatus.UnRead || mail.ReceiveStatus == (int)MailReceiveStatus.UnReceive);

    protected override List<SysMail> Records => Mails;

    protected override object Store => MailHandler.Inst.ZarnMail;

    public override void Init(int maxId)
    {
        UpdateHostNameMd5(MailHandler.HostNameMd5);
        base.Init(maxId);
    }

    /// <param name="hostNameMd5">The digest of the game server's name.</param>
    public void UpdateHostNameMd5(string? hostNameMd5) => tableName = FormattableString.Invariant($"mailsys_{ProfileProxyCache.UserProfile_id}_{hostNameMd5}");

    public bool IsTableNameEmpty() => string.IsNullOrEmpty(tableName);

    public long GetLocalMailId() => localMaxId;

    /// <summary>The ids of mails that were read on this device, to be reported to the server.</summary>
    public string GetLocalUnStatus() =>
        MailHandler.JoinList(Mails.FindAll(mail => mail.ReadStatus == (int)MailReadStatus.Read).ConvertAll(mail => mail.id), ",");

    public void SyncMail()
    {
        if (!IsTableNameEmpty()) AsyncJsonRPC.Request("MailLogic:SyncSysMail", localMaxId, GetLocalUnStatus()).OnRequestSuccess(IfStillCurrent(UpdateSyncMailResult));
    }

    /// <summary>Adds new mails from a reply, and updates the reward states of existing ones.</summary>
    /// <exception cref="InvalidDataException">The reply is malformed.</exception>
    public void UpdateSyncMailResult(JsonRPCResult reply)
    {
        var hasChanged = reply.TryGetValue("SysMailStatus", out var status)
            && UpdateStatus(status as List<object?> ?? throw new InvalidDataException("\"SysMailStatus\" is no list."));
        var found = FindNew(reply.FindList("SysMails") ?? [], raw => new SysMail(raw));
        if (hasChanged || found.Count > 0) SaveMails(found);
        Broadcast();
    }

    /// <returns>Whether any of the entries is about a mail that is held.</returns>
    public bool UpdateStatus(List<object?> status)
    {
        var hasChanged = false;
        foreach (var entry in status)
        {
            if (entry == null) continue;
            var change = entry as Fields ?? throw new InvalidDataException("\"SysMailStatus\" has an entry that is no object.");
            if (Mails.Find(mail => mail.id == change.GetInt("id")) is not { } held) continue;
            if (held.ReceiveStatus != (int)MailReceiveStatus.Receive) held.ReceiveStatus = change.GetInt("ReceiveStatus"); // the reply may be older than the claim
            hasChanged = true;
        }

        return hasChanged;
    }

    [PublicApi]
    public bool MailExist(SysMail mail) => Holds(mail);

    public void SaveMails(List<SysMail>? mails) => Save(mails);

    public void Broadcast() => LunoEnvManager.Inst.Env.Run("LuaMessenger:Broadcast(MessengerName.MSG_SysMailUpdate)");

    public void Read(SysMail mail)
    {
        Mails.MarkRead(mail);
        Broadcast();
        SaveMails(null);
    }

    public void ReadAll()
    {
        if (!Mails.MarkAllRead()) return;
        Broadcast();
        SaveMails(null);
    }

    /// <summary>Deletes all mails that were read and have no unclaimed reward.</summary>
    public void DeleteAll()
    {
        Remove(mail => mail.ReceiveStatus == (int)MailReceiveStatus.Receive || (mail.ReadStatus == (int)MailReadStatus.Read && mail.ReceiveStatus == (int)MailReceiveStatus.None));
        SaveMails(null);
        Broadcast();
    }

    /// <summary>Claims a mail's reward.</summary>
    /// <param name="onSuccess">Called when the player has received the reward.</param>
    public void Receive(SysMail mail, Action? onSuccess) => Client.Request("MailLogic:ReceiveSysMailReward", mail.id).OnRequestSuccess(IfStillCurrent(reply =>
    {
        if (!reply.ContainsKey("MailId")) return;
        MarkReceived(mail);
        if (Mails.Find(held => held.id == mail.id) is { } held) MarkReceived(held);
        onSuccess?.Invoke();
        Broadcast();
        SaveMails(null);
    }));

    /// <summary>Claims the rewards of all mails.</summary>
    public void ReceiveAll()
    {
        var ids = Mails.FindAll(mail => mail.ReceiveStatus == (int)MailReceiveStatus.UnReceive).ConvertAll(mail => (long)mail.id);
        if (ids.Count == 0) return;
        Client.Request("MailLogic:ReceiveAllSysMailReward", MailHandler.JoinList(ids, ",")).OnRequestSuccess(IfStillCurrent(reply =>
        {
            MailHandler.ProcessFaildIds(ids, reply.FindList("FailedIds"));
            foreach (var mail in Mails)
                if (ids.Contains(mail.id)) MarkReceived(mail);

            SaveMails(null);
            Broadcast();
        }));
    }

    protected override void WriteStore() => MailHandler.Inst.SaveSystemMails();

    static void MarkReceived(SysMail mail) => (mail.ReadStatus, mail.ReceiveStatus) = ((int)MailReadStatus.Read, (int)MailReceiveStatus.Receive);
}
