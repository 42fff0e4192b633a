using Zarn.Common;

namespace Zarn;

/// <summary>Informs the player while this machine has no network. Use it only in battles that need one, because its page leads to the sign-in.</summary>
[PublicApi]
public class NetworkMonitor : SceneBehaviour
{
    const string Page = "NetworkUnreachPage";

    static readonly ScriptTable page = new(Page, $"page.{Page}");

    int disconnectedFrame; // 0 while there is a network
    LuaTable? question;

    protected override void OnUpdate()
    {
        if (Utility.InternetReachabe)
        {
            disconnectedFrame = 0;
            page.Tell("HideWithName", Page);
            return;
        }

        if (disconnectedFrame == 0) disconnectedFrame = Time.FrameCount;
        if (Time.FrameCount > disconnectedFrame + 1) page.Tell("ShowPage", question ??= MakeQuestion());
    }

    static LuaTable MakeQuestion() => (LuaTable)LunoEnvManager.Inst.Env.Run($$"""
        require 'zarn.Utils'
        return { name = '{{Page}}', title = 'ConnectFailed', msg = 'ConnectFailedMsg', cbtn = 'Retry', cbtnEvent = function() Utils:Logout(false) end }
        """)[0]!;
}
