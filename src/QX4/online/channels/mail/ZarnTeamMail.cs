using System.Runtime.Serialization;

namespace Zarn;

/// <summary>The mail and logs of the player's team in their file format.</summary>
public class ZarnTeamMail
{
    public const int maxMailCntInLocal = 500;

    public List<TeamMail> TeamMailList = [];
    public List<TeamLog> TeamLogList = [];
    public List<TeamDiplomacyLog> TeamDiplomacyLogList = [];

    // The highest ids ever held.
    public int TeamMailLocalMaxId;
    public int TeamLogLocalMaxId;
    public int TeamDiplomacyLogLocalMaxId;

    /// <summary>The time at which the player joined the team. Only scripts use it.</summary>
    public long TeamTransferTime;

    public void Sort()
    {
        RecordStore.Sort(TeamMailList);
        RecordStore.Sort(TeamLogList);
        RecordStore.Sort(TeamDiplomacyLogList);
    }

    /// <inheritdoc cref="ZarnMail.Write2File"/>
    public void Write2File(string name)
    {
        TeamMailList = RecordStore.Trim(TeamMailList, ref TeamMailLocalMaxId, maxMailCntInLocal, "[ZarnTeamMail] Trimming TeamMailList");
        TeamLogList = RecordStore.Trim(TeamLogList, ref TeamLogLocalMaxId, maxMailCntInLocal, "[ZarnTeamMail] Trimming TeamLogList");
        TeamDiplomacyLogList =
            RecordStore.Trim(TeamDiplomacyLogList, ref TeamDiplomacyLogLocalMaxId, maxMailCntInLocal, "[ZarnTeamMail] Trimming TeamDiplomacyLogList");
        CacheFile.Save(name, this);
    }

    [OnDeserialized]
    void OnRead(StreamingContext context)
    {
        RecordStore.Check(TeamMailList);
        RecordStore.Check(TeamLogList);
        RecordStore.Check(TeamDiplomacyLogList);
        Sort();
    }
}
