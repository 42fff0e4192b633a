using Zarn.SM;

namespace Zarn;

/// <summary>Updates the asset package before anything is loaded from it. An <see cref="IAssetUpdateStep"/> communicates with the player.</summary>
public sealed class AssetUpdateMgr
{
    readonly StateMachine stateMachine;

    public AssetUpdateMgr(IAssetUpdateStep step)
    {
        stateMachine = new StateMachine(this);
        stateMachine.AddNode<FsmInitApp>();
        stateMachine.AddNode<FsmCheckServerState>();
        stateMachine.AddNode<FsmUpdatePackageVersion>();
        stateMachine.AddNode<FsmUpdatePackageManifest>();
        stateMachine.AddNode<FsmClearPackageCache>();
        stateMachine.AddNode<FsmCreateDownloader>();
        stateMachine.AddNode<FsmDownloadFiles>();
        stateMachine.AddNode<FsmDownloadOver>();
        stateMachine.AddNode<FsmAssetUpdateDone>();
        foreach (var node in stateMachine.GetNodes()) ((AssetUpdateStateNode)node).Step = step;
    }

    public void Start() => Start((int)PackageMode.Online);

    /// <param name="playMode">A <see cref="PackageMode"/>.</param>
    public void Start(int playMode) => stateMachine.Run<FsmInitApp>(playMode);
}
