/// <summary>The state of a download.</summary>
public class AsyncTask
{
    /// <summary>Start of the download, in ticks of real time since the program's start.</summary>
    public long StartTime;

    public AsyncTaskState AsyncTaskState;

    /// <summary>The error, if the download failed.</summary>
    public Exception? Exception;

    /// <summary>The running request. It also holds the reply and writes the file.</summary>
    public HttpRequest? HttpWebRequest;

    /// <summary>Size of the file so far, including the part from an earlier download.</summary>
    public long ReceivedBytes;

    /// <summary>Bytes that this download transfers. For a resumed file it is only the rest.</summary>
    public long TotalBytes;

    public string SavePath = "";

    public string Url = "";

    /// <summary>Cancels the request if it is running.</summary>
    public void Release()
    {
        HttpWebRequest?.Dispose();
        HttpWebRequest = null;
    }
}
