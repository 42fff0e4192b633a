namespace Zarn;

/// <summary>The last step of the update.</summary>
public sealed class FsmAssetUpdateDone : AssetUpdateStateNode
{
    protected override Task Run(object? param)
    {
        Step.AssetUpdateDone();
        return Task.CompletedTask;
    }
}
