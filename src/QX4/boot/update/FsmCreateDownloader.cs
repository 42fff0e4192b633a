/*
 * Builds a downloader from the PackageUpdate in param and chooses what follows: FsmDownloadOver if
 * no file is missing, FsmDownloadFiles if the prompt returns true, otherwise the program quits.
 */
namespace Zarn;

/// <summary>Determines which files the new version still needs, and asks before a large download.</summary>
public sealed class FsmCreateDownloader : AssetUpdateStateNode
{
    public static int DownloadingMaxNum;
    public static int FailedTryAgain;
    public static string[] DownloadTags;

    protected override async Task Run(object? param)
    {
        // Comes from FsmUpdatePackageManifest, or from FsmDownloadFiles when the player retries,
        // so param must never be null.
        var update = (PackageUpdate)param!;
        var downloader = update.CreateDownloader(DownloadTags, DownloadingMaxNum, FailedTryAgain);
        if (downloader.FileCount == 0)
        {
            Log.Info("没有需要更新的文件,直接进入下载完成状态!");
            machine.ChangeState<FsmDownloadOver>();
            return;
        }

        Log.Info($"发现{downloader.FileCount}个文件需要下载!");
        if (await Step.AssetDownloadPrompt(downloader.MissingBytes))
            machine.ChangeState<FsmDownloadFiles>((update, downloader));
        else
            Engine.Quit();
    }

    /// <summary>
    /// Sets the defaults before the first access; without it both numbers would be 0 and the tags
    /// null.
    /// </summary>
    static FsmCreateDownloader() => Reset();

    [ResetState]
    static void Reset()
    {
        DownloadingMaxNum = 10;
        FailedTryAgain = 3;
        DownloadTags = [AssetPackage.MainTag];
    }
}
