using Zarn.SM;

namespace Zarn;

/// <summary>Updates the asset package before anything is loaded from it. An <see cref="IAssetUpdateStep"/> communicates with the player.</summary>
public sealed class AssetUpdateMgr
{
    readonly StateMachine _stateMachine;

    public AssetUpdateMgr(IAssetUpdateStep step)
    {
        _stateMachine = new StateMachine(this);
        _stateMachine.AddNode<FsmInitApp>();
        _stateMachine.AddNode<FsmCheckServerState>();
        _stateMachine.AddNode<FsmUpdatePackageVersion>();
        _stateMachine.AddNode<FsmUpdatePackageManifest>();
        _stateMachine.AddNode<FsmClearPackageCache>();
        _stateMachine.AddNode<FsmCreateDownloader>();
        _stateMachine.AddNode<FsmDownloadFiles>();
        _stateMachine.AddNode<FsmDownloadOver>();
        _stateMachine.AddNode<FsmAssetUpdateDone>();
        foreach (var node in _stateMachine.GetNodes()) ((AssetUpdateStateNode)node).Step = step;
    }

    public void Start() => Start((int)PackageMode.Online);

    /// <param name="playMode">A <see cref="PackageMode"/>.</param>
    public void Start(int playMode) => _stateMachine.Run<FsmInitApp>(playMode);
}
