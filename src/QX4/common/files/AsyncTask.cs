/// <summary>How far a download is.</summary>
public class AsyncTask
{
    /// <summary>When it began, in ticks of the real time since the program's start.</summary>
    public long StartTime;

    public AsyncTaskState AsyncTaskState;

    /// <summary>What failed.</summary>
    public Exception? Exception;

    /// <summary>The request that runs; it also has the answer and writes the file.</summary>
    public HttpRequest? HttpWebRequest;

    /// <summary>All that the file holds, what was there before included.</summary>
    public long ReceivedBytes;

    /// <summary>What this download brings: the rest of a file that is continued.</summary>
    public long TotalBytes;

    public string SavePath = "";

    public string Url = "";

    /// <summary>Ends the request, if one runs.</summary>
    public void Release()
    {
        HttpWebRequest?.Dispose();
        HttpWebRequest = null;
    }
}
