using Servers.Game;
using Servers.Realtime;
using UIBinding;
using Zarn;
using Zarn.GameFramework;
using Zarn.Realtime;

namespace QX4.Tests.Online;

/// <summary>The real client with its scripts, signed in to the stand-in servers.</summary>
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
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
    }

    protected static RealtimeMgr Manager => RealtimeMgr.Inst;

    protected static Zarn.Realtime.Realtime Channel => Manager.Realtime;

    protected RealtimeServer Server => Accounts.Realtime;

    protected static object? Run(string script) => LunoEnvManager.Inst.Env.Run(script).FirstOrDefault();

    /// <summary>Opens the channel as the game does.</summary>
    protected static void Open()
    {
        Run("require('core.RealtimeLink').open()");
        Channel.ReconnectDelay = 100;
    }

    /// <summary>Opens the channel and waits until everything is subscribed, and the replies have come.</summary>
    protected void LogIn()
    {
        Open();
        AwaitSubscriptions();
        Finish(Channel.RunCommandAsync("timing", null)); // its reply is the last
        Received();
    }

    protected void AwaitSubscriptions() => Until(() => Server.Received.Any(received => received.Command == "GetTerritoryData"));

    /// <summary>The commands that the server has accepted since the last call.</summary>
    protected string[] Received()
    {
        var commands = Server.Received.Select(received => received.Command).ToArray();
        Server.Received.Clear();
        return commands;
    }

    /// <summary>Lets the game go on for a while, by the wall clock and by its own: on a busy machine few frames fit into a second.</summary>
    protected static void Idle(int milliseconds)
    {
        var (end, gameEnd) = (DateTime.UtcNow.AddMilliseconds(milliseconds), Time.RealSinceStartup + milliseconds / 1000.0);
        Until(() => DateTime.UtcNow > end && Time.RealSinceStartup > gameEnd);
    }
}
