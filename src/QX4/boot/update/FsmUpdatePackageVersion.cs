namespace Zarn;

/// <summary>Determines the version to which the package is updated.</summary>
public sealed class FsmUpdatePackageVersion : AssetUpdateStateNode
{
    protected override async Task Run(object? param)
    {
        var package = ResourcePackageUtils.DefaultPackage;
        var local = package.Version;
        try
        {
            var online = await FindOnlineVersion(package);
            Log.Info($"onlinePackageVersion:{online},localPackageVersion:{local}");
            ResourcePackageUtils.PackageVersion = package.Mode == PackageMode.Simulated ? online : ResourcePackageUtils.ChooseVersion(online, local);
            Log.Info($"最新资源版本:{ResourcePackageUtils.PackageVersion}");
        }
        catch (PackageException error) when (error.Message.Contains("HTTP/1.1 404"))
        {
            ResourcePackageUtils.PackageVersion = local;
            Log.Warning($"未找到远端资源版本,直接使用当前资源版本:{local}");
        }
        catch (Exception error)
        {
            Log.Exception(error);
            RetryOrQuit(await Step.UpdatePackageVersionFailed(error.Message));
            return;
        }

        machine.ChangeState<FsmUpdatePackageManifest>();
    }

    /// <summary>
    /// The version to update to: the one that the state service orders, else the latest on the package's server. Without a server the package is up
    /// to date.
    /// </summary>
    static async Task<string> FindOnlineVersion(AssetPackage package)
    {
        if (package.Mode != PackageMode.Online || ResourcePackageUtils.AssetCDN.Length == 0) return package.Version;
        var ordered = ResourcePackageUtils.UseCustomCdnForAssetUpdate ? null : ServerStateChecker.Inst.AssetVersion;
        return string.IsNullOrEmpty(ordered) ? await package.AskLatestVersion() : ordered;
    }
}
