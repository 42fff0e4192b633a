/*
 * Checks UDownloader against a local web server that sends files of a given size or breaks off on
 * the way. Run starts a download and steps the engine and the downloader until one of the two
 * callbacks sets "end", which it returns. All tests of a file use the same path, so what one
 * download leaves there is the starting point of the next.
 */
using System.Security.Cryptography;
using Servers;

namespace QX4.Tests;

public sealed class DownloaderTests : IDisposable
{
    const int Size = 100_000;

    readonly WebServer server = Task.Run(() => WebServer.Start()).Result;
    readonly UDownloader downloader = new();
    readonly string path;
    string? end;

    public DownloaderTests()
    {
        Engine.Reset();
        // The folder must exist before a test writes the file itself.
        path = Path.Combine(Directory.CreateDirectory(Host.DataFolder).FullName, "film");
        downloader.OnDownloadCompleted = (_, _, _) => end = "complete";
        downloader.OnDownloadFailed = (_, _, error) => end = $"failed: {error.Message}";
    }

    public void Dispose() => Task.Run(async () => await server.DisposeAsync()).Wait();

    [Fact]
    public void ADownloadThatWasCutGoesOnAndIsWhole()
    {
        Assert.StartsWith("failed", Run($"{server.Url}/broken/{Size}"));
        var kept = new FileInfo(path).Length;
        // Something must have arrived, but not everything, or the next download would have nothing
        // to continue.
        Assert.InRange(kept, 1, Size - 1);

        Assert.Equal("complete", Run($"{server.Url}/file/{Size}"));
        // ReceivedBytes includes the part kept from before, while TotalBytes counts only what this
        // request had to bring.
        Assert.Equal((Size, Size - kept), (downloader.AsyncTask.ReceivedBytes, downloader.AsyncTask.TotalBytes));
        Assert.Equal(Convert.ToHexString(SHA1.HashData(WebServer.Bytes(Size))), FileHashUtils.SHA1File(path));
        // A file that is already whole is a success too.
        Assert.Equal("complete", Run($"{server.Url}/file/{Size}"));
    }

    [Fact]
    public void AFileThatCannotBelongThereIsNoSuccess()
    {
        // One byte more than the server has, so there is nothing to continue from; only a fresh
        // start replaces the file.
        File.WriteAllBytes(path, new byte[Size + 1]);
        Assert.StartsWith("failed", Run($"{server.Url}/file/{Size}"));
        Assert.Equal("complete", Run($"{server.Url}/file/{Size}", fromTheBeginning: true));
        Assert.StartsWith("failed", Run("ftp://127.0.0.1/film"));
    }

    [Fact]
    public void ADownloadFromTheBeginningMakesItsFolder() =>
        Assert.Equal("complete", Run($"{server.Url}/file/{Size}", fromTheBeginning: true, savePath: "films/first"));

    [Fact]
    public void ADownloadThatWasEndedReportsNoMoreProgress()
    {
        downloader.OnDownloadProgress = (_, _, _, _) => end = "progress";
        // Pretends that a download is running, since Update would have no progress to report
        // otherwise. After Release it must stay silent.
        downloader.AsyncTask.AsyncTaskState = AsyncTaskState.DownLoading;
        downloader.Release();
        downloader.Update();
        Assert.Null(end);
    }

    /// <summary>
    /// Units are steps of 1000, and exactly 1000 still counts as bytes: 12345 / 1000 = 12.345,
    /// shown as 12.35KB.
    /// </summary>
    [Theory]
    [InlineData(1000, "1000B")]
    [InlineData(12_345, "12.35KB")]
    [InlineData(1_500_000, "1.50MB")]
    public void SizesAreReadable(float size, string text) => Assert.Equal(text, UDownloader.GetShownSize(size));

    string Run(string url, bool fromTheBeginning = false, string? savePath = null)
    {
        // Clears the result of an earlier run, which would end the loop at once.
        end = null;
        downloader.DownloadAsync(url, savePath ?? path, fromTheBeginning);
        while (end == null)
        {
            Thread.Sleep(1);
            Engine.Step();
            // The callbacks need these calls, as the downloader is no component that the engine
            // would update.
            downloader.Update();
        }

        return end;
    }
}
