namespace Zarn;

/// <summary>Remembers which records the player has read. Only this device knows.</summary>
/// <remarks>Each handler has a <c>Read</c> and <c>ReadAll</c> of its own, because scripts can replace only methods of the class that they name.</remarks>
static class ReadMarks
{
    const int Read = (int)MailReadStatus.Read;

    public static int CountUnread<T>(this List<T> records) where T : IReadableRecord => records.Count(record => record.ReadStatus == (int)MailReadStatus.UnRead);

    /// <param name="read">The record that was read. It may be a copy of the one in the list.</param>
    public static void MarkRead<T>(this List<T> records, T read) where T : IReadableRecord
    {
        read.ReadStatus = Read;
        if (records.Find(record => record.id == read.id) is { } held) held.ReadStatus = Read;
    }

    /// <returns>False when all were read already.</returns>
    public static bool MarkAllRead<T>(this List<T> records) where T : IReadableRecord
    {
        var unread = records.FindAll(record => record.ReadStatus != Read);
        foreach (var record in unread) record.ReadStatus = Read;
        return unread.Count > 0;
    }
}
