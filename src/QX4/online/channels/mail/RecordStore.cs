namespace Zarn;

/// <summary>Operations that both record stores apply to each of their lists.</summary>
static class RecordStore
{
    /// <exception cref="InvalidDataException">An entry of a file is null.</exception>
    public static void Check<T>(List<T> records)
    {
        if (records.Exists(record => record == null)) throw new InvalidDataException("An entry is null.");
    }

    /// <summary>Sorts records, newest first.</summary>
    public static void Sort<T>(List<T> records) where T : IServerRecord => records.Sort((a, b) => b.CreateAt.CompareTo(a.CreateAt));

    /// <summary>Prepares a list for saving: sorts it and removes the oldest records if there are too many.</summary>
    /// <param name="maxId">Raised to the highest id in the list, so that dropped records are not requested again.</param>
    public static List<T> Trim<T>(List<T> records, ref int maxId, int mostRecords, string name) where T : IServerRecord
    {
        Sort(records);
        maxId = HighestId(records, maxId);
        if (records.Count <= mostRecords) return records;
        Log.Info($"{name} from {records.Count} to {mostRecords}");
        return records[..mostRecords];
    }

    public static int HighestId<T>(List<T> records, int atLeast) where T : IServerRecord
    {
        foreach (var record in records) atLeast = Math.Max(atLeast, record.id);
        return atLeast;
    }
}
