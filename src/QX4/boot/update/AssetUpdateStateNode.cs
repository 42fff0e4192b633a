using Zarn.SM;

namespace Zarn;

/// <summary>One step of the asset update. It ends by going to the next node or by ending the program.</summary>
public abstract class AssetUpdateStateNode : StateNode
{
    public IAssetUpdateStep Step;

    public sealed override void OnEnter(object? param) => RunGuarded(param).Forget();

    protected abstract Task Run(object? param);

    /// <summary>Enters this node again, or ends the program when the player has enough.</summary>
    protected void RetryOrQuit(bool retry, object? param = null)
    {
        if (retry)
            _machine.ChangeState(GetType(), param);
        else
            Engine.Quit();
    }

    /// <summary>What nobody foresaw, such as a broken script, must not leave the player before a dead window.</summary>
    async Task RunGuarded(object? param)
    {
        try
        {
            await Run(param);
        }
        catch (Exception error)
        {
            Log.Exception(error);
            NativeAlert.Show("错误", $"资源初始化失败,关闭游戏,重新打开!\n{error.Message}", "关闭", () => Engine.Quit(1));
        }
    }
}
