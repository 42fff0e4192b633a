/*
 * Waits a frame, opens the package in the mode given to AssetUpdateMgr.Start and continues with
 * FsmCheckServerState if the step agrees.
 */
namespace Zarn;

/// <summary>Opens the package on the device.</summary>
public sealed class FsmInitApp : AssetUpdateStateNode
{
    protected override async Task Run(object? param)
    {
        Log.Info("FsmInitApp");
        await Frames.Next(); // the boot scene's start-up hooks come first
        // Must be set before the state changes, because later states reach the package through
        // ResourcePackageUtils.DefaultPackage.
        Assets.Package = Open((int)param!);
        Log.Info($"当前资源版本:{Assets.Package.Version}");
        if (await Step.PackageInitSuccess()) machine.ChangeState<FsmCheckServerState>();
    }

    static AssetPackage Open(int playMode)
    {
        var open = ResourcePackageUtils.GetInitializationOperation(ResourcePackageUtils.PackageName, playMode);
        return open?.Invoke() ?? throw new ArgumentException($"There is no mode {playMode}.", nameof(playMode));
    }
}
