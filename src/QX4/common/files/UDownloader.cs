/// <summary>Downloads one file at a time, and resumes interrupted downloads. Events are raised in <see cref="Update"/>.</summary>
public class UDownloader
{
    /// <summary>Seconds between two measurements of the speed.</summary>
    const double SampleInterval = 0.5;

    public readonly AsyncTask AsyncTask = new();

    /// <summary>Raised at the end with URL, file and duration in seconds.</summary>
    public Action<string, string, float>? OnDownloadCompleted;

    /// <summary>Raised after a failure with URL, file and error. The downloaded part is kept for the next attempt.</summary>
    public Action<string, string, Exception>? OnDownloadFailed;

    /// <summary>Raised with URL, bytes received, size of this download and bytes per second.</summary>
    public Action<string, long, long, float>? OnDownloadProgress;

    long lastUpdateTime;
    long lastReceivedBytes;

    public float DownloadSpeed { get; private set; }

    public string Url => AsyncTask.Url;

    static long Now => TimeSpan.FromSeconds(Time.RealSinceStartup).Ticks;

    /// <param name="savePath">A file of the data folder, by full path or by name.</param>
    public void DownloadAsync(string url, string savePath, bool fromTheBeginning = false)
    {
        Release();
        AsyncTask.Url = url;
        AsyncTask.SavePath = savePath;
        AsyncTask.Exception = null;
        AsyncTask.TotalBytes = 0;
        AsyncTask.StartTime = lastUpdateTime = Now;
        AsyncTask.AsyncTaskState = AsyncTaskState.Prepare;
        try
        {
            AsyncTask.SavePath = savePath = LocalFiles.PathOf(savePath);
            if (fromTheBeginning) LocalFiles.Delete(savePath);
            lastReceivedBytes = AsyncTask.ReceivedBytes = File.Exists(savePath) ? new FileInfo(savePath).Length : 0;
            AsyncTask.HttpWebRequest = new HttpRequest(url) { SaveTo = savePath };
            AsyncTask.HttpWebRequest.Send().Forget();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Fail(error);
        }
    }

    /// <summary>Raises the pending events. Call it once a frame.</summary>
    public void Update()
    {
        if (AsyncTask.HttpWebRequest is { } request) Look(request);
        switch (AsyncTask.AsyncTaskState)
        {
            case AsyncTaskState.Complete:
                Release();
                OnDownloadCompleted?.Invoke(Url, AsyncTask.SavePath, (float)SecondsSince(AsyncTask.StartTime));
                break;
            case AsyncTaskState.Failed:
                Release();
                OnDownloadFailed?.Invoke(Url, AsyncTask.SavePath, AsyncTask.Exception!);
                break;
            case AsyncTaskState.DownLoading:
                Measure();
                OnDownloadProgress?.Invoke(Url, AsyncTask.ReceivedBytes, AsyncTask.TotalBytes, DownloadSpeed);
                break;
        }
    }

    /// <summary>Cancels the transfer without raising events. The downloaded part is kept.</summary>
    public void Release()
    {
        AsyncTask.Release();
        AsyncTask.AsyncTaskState = AsyncTaskState.None;
        DownloadSpeed = 0;
    }

    /// <summary>Formats a size: "1.50MB", "12.00KB" or "1000B".</summary>
    public static string GetShownSize(float size) => size switch
    {
        > 1e6f => FormattableString.Invariant($"{size / 1e6f:F2}MB"),
        > 1e3f => FormattableString.Invariant($"{size / 1e3f:F2}KB"),
        _ => FormattableString.Invariant($"{size:F0}B"),
    };

    static double SecondsSince(long ticks) => TimeSpan.FromTicks(Now - ticks).TotalSeconds;

    void Look(HttpRequest running)
    {
        if (running.ReceivedBytes > 0)
        {
            (AsyncTask.ReceivedBytes, AsyncTask.TotalBytes) = (running.ReceivedBytes, running.AnswerBytes);
            AsyncTask.AsyncTaskState = AsyncTaskState.DownLoading;
        }

        if (running.Result == HttpResult.Success) AsyncTask.AsyncTaskState = AsyncTaskState.Complete;
        else if (running.IsDone) Fail(new IOException(running.Error));
    }

    void Measure()
    {
        if (SecondsSince(lastUpdateTime) <= SampleInterval) return;
        var received = AsyncTask.ReceivedBytes - lastReceivedBytes;
        if (received < 0) return;
        DownloadSpeed = (float)(received / SampleInterval);
        (lastUpdateTime, lastReceivedBytes) = (Now, AsyncTask.ReceivedBytes);
    }

    void Fail(Exception error) => (AsyncTask.Exception, AsyncTask.AsyncTaskState) = (error, AsyncTaskState.Failed);
}
