/*
 * Unloads all assets, clears the package's cache and goes on to FsmAssetUpdateDone, calling the
 * step's hooks before and after.
 */
namespace Zarn;

/// <summary>Unloads everything that belongs to the old version and deletes its files.</summary>
public sealed class FsmClearPackageCache : AssetUpdateStateNode
{
    protected override async Task Run(object? param)
    {
        await Step.PreprocessClearPackage();
        Assets.UnloadAll();
        try
        {
            await ResourcePackageUtils.DefaultPackage.ClearCache();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Only file access errors are tolerated here; any other exception reaches Guard, which
            // ends the game.
            Log.Warning($"Some old files stay until the next update: {error.Message}");
        }

        await Step.PostprocessClearPackage();
        machine.ChangeState<FsmAssetUpdateDone>();
    }
}
