namespace Zarn;

/// <summary>Records of the player's team, from the time since they joined it.</summary>
public abstract class TeamRecordHandler<T, TRecord> : RecordHandler<T, TRecord> where T : TeamRecordHandler<T, TRecord> where TRecord : class, IServerRecord
{
    /// <summary>0 without a team.</summary>
    protected int _teamId;

    /// <summary>When the player joined, in Unix seconds.</summary>
    protected long _transferTime;

    protected sealed override object Store => MailHandler.Inst.ZarnTeamMail;

    public override void Init(int maxId)
    {
        if (_teamId != 0) base.Init(maxId);
    }

    public virtual void SetTeamId(int teamId, long transferTime) => (_teamId, _transferTime) = (teamId, transferTime);

    /// <summary>The store's file keeps the records.</summary>
    public void LeftTeam()
    {
        (_teamId, localMaxId) = (0, 0);
        Records.Clear();
    }

    protected sealed override void WriteStore() => MailHandler.Inst.SaveTeamMails();

    protected sealed override bool IsWanted(TRecord record) => record.CreateAt >= _transferTime;
}
