namespace Zarn;

/// <summary>Switches the game to the new version, if there is one.</summary>
public sealed class FsmDownloadOver : AssetUpdateStateNode
{
    protected override async Task Run(object? param)
    {
        var package = ResourcePackageUtils.DefaultPackage;
        var (local, version) = (package.Version, ResourcePackageUtils.PackageVersion!);
        if (package.Mode == PackageMode.Simulated || local == version)
        {
            machine.ChangeState<FsmAssetUpdateDone>();
            return;
        }

        Log.Info($"更新清单文件之前的清单版本:{local}");
        try
        {
            package.SwitchTo(version);
        }
        catch (Exception error)
        {
            Log.Exception(error);
            if (await Step.UpdatePackageManifestFailed(error.Message))
                machine.ChangeState<FsmUpdatePackageManifest>(); // a file that got lost since its download is fetched again
            else
                Engine.Quit();
            return;
        }

        Log.Info($"更新清单文件之后的清单版本:{package.Version}");
        await Step.UpdatePackageManifestSuccess(local, version);
        machine.ChangeState<FsmClearPackageCache>();
    }
}
