/*
 * Fetches the update for the version that FsmUpdatePackageVersion chose and passes it to
 * FsmCreateDownloader as param.
 */
namespace Zarn;

/// <summary>Downloads the file list of the new version.</summary>
public sealed class FsmUpdatePackageManifest : AssetUpdateStateNode
{
    protected override async Task Run(object? param)
    {
        // Read from shared state, not from param, so RetryOrQuit and FsmDownloadOver can enter
        // here without one.
        var version = ResourcePackageUtils.PackageVersion!;
        Step.UpdatePackageManifest(version);
        PackageUpdate update;
        try
        {
            update = await ResourcePackageUtils.DefaultPackage.FetchUpdate(version);
        }
        catch (Exception error)
        {
            Log.Exception(error);
            RetryOrQuit(await Step.UpdatePackageManifestFailed(error.Message));
            return;
        }

        machine.ChangeState<FsmCreateDownloader>(update);
    }
}
