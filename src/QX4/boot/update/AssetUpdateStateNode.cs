using Zarn.SM;

namespace Zarn;

/// <summary>A step of the asset update. It either continues with the next step or ends the program.</summary>
public abstract class AssetUpdateStateNode : StateNode
{
    public IAssetUpdateStep Step;

    public sealed override void OnEnter(object? param) => Guard(() => Run(param)).Forget();

    protected abstract Task Run(object? param);

    /// <summary>Repeats this step, or ends the program if the player doesn't want to retry.</summary>
    protected void RetryOrQuit(bool retry, object? param = null)
    {
        if (retry)
            machine.ChangeState(GetType(), param);
        else
            Engine.Quit();
    }

    /// <summary>
    /// Runs a step and catches unexpected exceptions, for example from a broken script. They must not leave the player with a window that does
    /// nothing.
    /// </summary>
    internal static async Task Guard(Func<Task> work)
    {
        try
        {
            await work();
        }
        catch (Exception error)
        {
            Log.Exception(error);
            TellAndQuit(error);
            ResourcePackageUtils.DefaultPackage.StartFromShippedNextTime(); // scripts that can't lead through an update would never be replaced
        }
    }

    /// <summary>Tells the player about an error and ends the game. The message is in the player's language if the package has been loaded.</summary>
    static void TellAndQuit(Exception error)
    {
        var reason = (ScriptErrorWatch.Exist ? ScriptErrorWatch.Inst.TakeUntold() : null) ?? error.Message;
        var (title, text, button) = LanguageManager.ContainsKey("ScriptErrorTitle")
            ? (LanguageManager.GetValue("ScriptErrorTitle"), reason, LanguageManager.GetValue("QuitGame"))
            : ("错误", "资源初始化失败,关闭游戏,重新打开!", "关闭");
        NativeAlert.Show(title, text, button, () => Engine.Quit(1));
    }
}
