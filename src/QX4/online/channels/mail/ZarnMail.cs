/*
 * Groups three record lists with the highest id of each, so that both are saved together. After
 * loading, the lists are checked and then sorted; before saving, they are trimmed.
 */
using System.Runtime.Serialization;

namespace Zarn;

/// <summary>The player's mail, reports and war log in their file format.</summary>
public class ZarnMail
{
    /// <summary>
    /// Applies to each list separately, so the file can hold up to three times as many records.
    /// </summary>
    public const int maxMailCntInLocal = 500;

    public List<SysMail> SysMailList = [];
    public List<BattleReport> BattleReportList = [];
    public List<WarLog> WarLogList = [];

    // The highest ids ever held.
    public int SysMailLocalMaxId;
    public int BattleReportLocalMaxId;
    public int WarLogLocalMaxId;

    public void Sort()
    {
        RecordStore.Sort(SysMailList);
        RecordStore.Sort(BattleReportList);
        RecordStore.Sort(WarLogList);
    }

    /// <param name="name">A file of the data folder.</param>
    public void Write2File(string name)
    {
        // Trim's result replaces the list, so callers should read the field again instead of
        // keeping a reference. The id is passed by reference and must be settled before the file
        // is written.
        SysMailList = RecordStore.Trim(SysMailList, ref SysMailLocalMaxId, maxMailCntInLocal, "[ZarnMail] Trimming SysMailList");
        WarLogList = RecordStore.Trim(WarLogList, ref WarLogLocalMaxId, maxMailCntInLocal, "[ZarnMail] Trimming WarLogList");
        BattleReportList = RecordStore.Trim(BattleReportList, ref BattleReportLocalMaxId, maxMailCntInLocal, "[ZarnMail] Trimming BattleReportList");
        CacheFile.Save(name, this);
    }

    [OnDeserialized]
    void OnRead(StreamingContext context)
    {
        RecordStore.Check(SysMailList);
        RecordStore.Check(BattleReportList);
        RecordStore.Check(WarLogList);
        Sort();
    }
}
