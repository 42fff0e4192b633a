namespace OrrinEngine;

/// <summary>Downloads the missing files of a package, several at a time, and checks each file's hash.</summary>
public sealed class PackageDownloader
{
    const float RetryPause = 0.5f; // seconds
    const long UsualResumeThreshold = 1_000_000;

    readonly PackageServer server;
    readonly PackageCache cache;
    readonly Queue<AssetFile[]> waiting;
    readonly Dictionary<AssetFile, long> arrived = []; // of files that are not done yet
    readonly CancellationTokenSource ending = new();
    readonly int parallel;
    readonly int retries;
    readonly int seconds;
    int doneFiles;
    long doneBytes;

    internal PackageDownloader(PackageServer server, PackageCache cache, IEnumerable<AssetFile> files, int parallel, int retries, int seconds)
    {
        this.server = server;
        this.cache = cache;
        this.parallel = parallel;
        this.retries = retries;
        this.seconds = seconds;

        // files with the same content are one download
        waiting = new Queue<AssetFile[]>(files.Where(file => !file.IsHere).GroupBy(file => file.Hash).Select(same => same.ToArray()));
        FileCount = waiting.Count;
        TotalBytes = waiting.Sum(same => same[0].Size);
        MissingBytes = TotalBytes - waiting.Sum(same => KeptBytes(same[0]));
    }

    /// <summary>Size in bytes above which an interrupted download is resumed. Smaller files start again.</summary>
    public static long ResumeThreshold { get; set; } = UsualResumeThreshold;

    public int FileCount { get; }

    public long TotalBytes { get; }

    /// <summary>The number of bytes still to download. Parts that earlier downloads left behind don't count.</summary>
    public long MissingBytes { get; }

    /// <summary>Raised with path and size when the download of a file begins.</summary>
    public event Action<string, long>? FileStarted;

    /// <summary>Raised with path and message after each failed attempt.</summary>
    public event Action<string, string>? FileFailed;

    /// <summary>
    /// Raised at most once a frame with the total and finished number of files, and the total and finished number of bytes. The figures fall only
    /// when damaged data is discarded.
    /// </summary>
    public event Action<int, int, long, long>? Progressed;

    /// <summary>Downloads all missing files. Fails with a <see cref="PackageException"/> when a file has failed too often.</summary>
    /// <exception cref="OperationCanceledException">It was cancelled.</exception>
    public async Task Run()
    {
        var workers = Task.WhenAll(Enumerable.Range(0, parallel).Select(_ => FetchWaiting()));
        for (var reported = (Files: -1, Bytes: -1L); ; await Frames.Next())
        {
            var done = (Files: doneFiles, Bytes: doneBytes + arrived.Values.Sum()); // a file is checked after its last byte came
            if (done != reported) Progressed?.Invoke(FileCount, done.Files, TotalBytes, done.Bytes);
            reported = done;
            if (workers.IsCompleted) break;
        }

        await workers;
    }

    /// <summary>Stops the download. What has arrived is kept for the next downloader.</summary>
    public void Cancel() => ending.Cancel();

    [ResetState]
    static void Reset() => ResumeThreshold = UsualResumeThreshold;

    async Task FetchWaiting()
    {
        while (waiting.TryDequeue(out var same))
        {
            try
            {
                await Fetch(same[0]);
            }
            catch
            {
                waiting.Clear(); // the others end after the file they are at
                throw;
            }

            foreach (var file in same) file.Location = cache.LocationOf(file);
            arrived.Remove(same[0]);
            doneFiles++;
            doneBytes += same[0].Size;
        }
    }

    async Task Fetch(AssetFile file)
    {
        FileStarted?.Invoke(file.Path, file.Size);
        using var turn = await WaitForTurn(file);
        if (await Task.Run(() => cache.Has(file))) return; // another instance has fetched it meanwhile
        for (var left = retries; await TryFetch(file) is { } failure; left--)
        {
            FileFailed?.Invoke(file.Path, failure);
            if (left == 0) throw new PackageException($"{file.Path}: {failure}");
            await Frames.Delay(RetryPause, Clock.Real, ending.Token);
        }
    }

    /// <summary>Two running instances share the cache; only one at a time may write to a download's file.</summary>
    async Task<IDisposable> WaitForTurn(AssetFile file)
    {
        for (var since = Time.RealSinceStartup; Time.RealSinceStartup - since <= seconds; await Frames.Delay(RetryPause, Clock.Real, ending.Token))
            if (FileLock.TryTake(cache.LoadingLocationOf(file)) is { } turn)
                return turn;

        throw new PackageException($"{file.Path}: The download could not be locked for {seconds} s. Another window may be fetching it.");
    }

    /// <summary>Downloads a file. Returns the error, or null after a success.</summary>
    async Task<string?> TryFetch(AssetFile file)
    {
        var location = cache.LoadingLocationOf(file);
        if (file.Size <= ResumeThreshold && File.Exists(location)) File.Delete(location);
        arrived[file] = KeptBytes(file);

        using var request = server.FileRequest(file);
        request.SaveTo = location;
        var sending = request.Send(ending.Token);
        if (await WatchFor(sending, request, file) is { } trouble) return trouble;
        await sending;
        if (request.Result != HttpResult.Success) return request.Error;

        if (new FileInfo(location).Length != file.Size || await Task.Run(() => AssetFile.HashOf(location)) != file.Hash)
        {
            File.Delete(location);
            arrived[file] = 0;
            return "The content is not what the list says.";
        }

        cache.Accept(file);
        return null;
    }

    long KeptBytes(AssetFile file) =>
        file.Size > ResumeThreshold && new FileInfo(cache.LoadingLocationOf(file)) is { Exists: true } part ? Math.Min(part.Length, file.Size) : 0;

    async Task<string?> WatchFor(Task sending, HttpRequest request, AssetFile file)
    {
        for (var (received, since) = (0L, Time.RealSinceStartup); !sending.IsCompleted; await Frames.Next())
        {
            var bytes = request.ReceivedBytes;
            if (bytes > file.Size) return "The server sends more than the list says.";
            if (bytes != received)
            {
                received = bytes;
                arrived[file] = bytes;
                since = Time.RealSinceStartup;
            }

            if (Time.RealSinceStartup - since > seconds) return $"Nothing came for {seconds} s.";
        }

        return null;
    }
}
