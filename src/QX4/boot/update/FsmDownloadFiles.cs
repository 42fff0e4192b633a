/*
 * Runs the downloader that FsmCreateDownloader prepared, reports progress to the step and goes on
 * to FsmDownloadOver once Run completes without an exception.
 */
namespace Zarn;

/// <summary>Downloads the missing files of the new version.</summary>
public sealed class FsmDownloadFiles : AssetUpdateStateNode
{
    protected override async Task Run(object? param)
    {
        // The update travels along with the downloader only because a retry needs it to build a
        // new one.
        var (update, downloader) = ((PackageUpdate, PackageDownloader))param!;
        var speed = new SpeedMeter();
        downloader.FileStarted += (file, size) => Log.Info($"Start downloading file: {file}, size: {size}");
        downloader.FileFailed += (file, error) => Log.Error($"Download file error: {file}, error: {error}");
        downloader.Progressed += (_, _, totalBytes, bytes) => Step.DownloadProgress(bytes, totalBytes, speed.Measure(bytes));
        try
        {
            await downloader.Run();
        }
        catch (Exception error)
        {
            Log.Exception(error);
            // A retry goes back one state instead of using RetryOrQuit, which would re-enter this
            // one without its param.
            if (await Step.DownloadAssetFilesFailed(error.Message))
                machine.ChangeState<FsmCreateDownloader>(update); // for what is still missing
            else
                Engine.Quit();
            return;
        }

        machine.ChangeState<FsmDownloadOver>();
    }
}
