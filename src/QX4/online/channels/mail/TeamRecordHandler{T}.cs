namespace Zarn;

/// <summary>Base of lists with records of the player's team, from the time at which he joined it.</summary>
public abstract class TeamRecordHandler<T, TRecord> : RecordHandler<T, TRecord> where T : TeamRecordHandler<T, TRecord> where TRecord : class, IServerRecord
{
    /// <summary>The team's id; 0 for none.</summary>
    protected int teamId;

    /// <summary>The time at which the player joined the team, in Unix seconds.</summary>
    protected long transferTime;

    protected sealed override object Store => MailHandler.Inst.ZarnTeamMail;

    public override void Init(int maxId)
    {
        if (teamId != 0) base.Init(maxId);
    }

    public virtual void SetTeamId(int teamId, long transferTime) => (this.teamId, this.transferTime) = (teamId, transferTime);

    /// <summary>Handles that the player has left the team. The saved records are kept.</summary>
    public void LeftTeam()
    {
        (teamId, localMaxId) = (0, 0);
        Records.Clear();
    }

    protected sealed override void WriteStore() => MailHandler.Inst.SaveTeamMails();

    protected sealed override bool IsWanted(TRecord record) => record.CreateAt >= transferTime;
}
