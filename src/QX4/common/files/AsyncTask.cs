/// <summary>How far a download is.</summary>
public class AsyncTask
{
    public AsyncTaskState AsyncTaskState;

    /// <summary>What failed.</summary>
    public Exception? Exception;

    /// <summary>All that the file holds, what was there before included.</summary>
    public long ReceivedBytes;

    /// <summary>What this download brings: the rest of a file that is continued.</summary>
    public long TotalBytes;

    public string SavePath = "";

    public string Url = "";
}
