using Servers.Game;
using Servers.Realtime;
using Zarn;
using Zarn.GameFramework;
using Zarn.Realtime;

namespace QX4.Tests.Online;

/// <summary>The real client with its scripts, signed in to the stand-in servers, which may have no complaint in the end.</summary>
public abstract class RealtimeFixture : WebFixture
{
    protected const int Player = 7;

    protected RealtimeFixture()
    {
        MainThreadDispatchHelper.OnRuntimeMethodLoad();
        ServerConfig.ServerUrls["a"] = new ServerUrl("a", Url + GameServer.Path, isTest: false);
        GameConfig.ServerId = "a";
        Settings.Set("server.realtime", RealtimeServer.UrlAt(Url));
        Identifys.SetUserToken(Accounts.Keys.UserToken(new { id = $"{Player}", et = long.MaxValue }), $"{Player}");
        new WorldObject("Time").AddComponent<TimeManager>();
        PageMgr.PageLoader = Loader.UIPrefabLoader;
        Engine.Instantiate(Loader.UIPrefabLoader("UIRoot")!);
        LunoEnvManager.Inst.Init();
    }

    protected static RealtimeMgr Manager => RealtimeMgr.Inst;

    protected static Zarn.Realtime.Realtime Channel => Manager.Realtime;

    protected RealtimeServer Server => Accounts.Realtime;

    /// <summary>The commands that the server has accepted since the last call.</summary>
    protected string[] Received()
    {
        var commands = Server.Received.Select(received => received.Command).ToArray();
        Server.Received.Clear();
        return commands;
    }

    protected static object?[] Run(string script) => LunoEnvManager.Inst.Env.Run(script);

    /// <summary>Fetches the profile, opens the channel as the game does, and waits until everything is subscribed.</summary>
    protected void LogIn()
    {
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
        ProfileProxyCache.UserProfile_HostNameMd5 = "host";
        Run("require('core.RealtimeLink').open()");
        Channel.ReconnectDelay = 100;
        Until(() => Manager.IsLogin);
    }

    protected void Settle() => Until(() => Server.Received.Any(received => received.Command == "JoinCR"));
}
