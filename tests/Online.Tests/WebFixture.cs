using Servers;
using Servers.Sdk;
using Zarn;

namespace QX4.Tests;

/// <summary>A fresh engine, a local web server, and a way to step frames until a call has ended.</summary>
public abstract class WebFixture : IDisposable
{
    /// <summary>A port on which nothing listens.</summary>
    protected const string Nowhere = "http://127.0.0.1:1";

    readonly WebServer server;
    readonly LogCapture log = new();
    readonly ShiftedClock clock = new();

    protected WebFixture()
    {
        Accounts = new() { Time = clock };
        server = Task.Run(() => WebServer.Start(sdk: Accounts)).Result;
        Engine.Reset();
    }

    protected SdkServer Accounts { get; }

    protected string Url => server.Url;

    protected string Logged => string.Join('\n', log.Lines);

    public virtual void Dispose()
    {
        log.Dispose();
        Engine.Reset();
        Task.Run(() => server.DisposeAsync().AsTask()).Wait();

        // A call that was under way may have failed with nobody waiting. Such failures are logged when the task is collected: now, not in the next test.
        Engine.Reset(); // lets go of what the calls have posted meanwhile
        GC.Collect();
        GC.WaitForPendingFinalizers();
    }

    /// <summary>Lets time pass for the account server only.</summary>
    protected void Pass(TimeSpan time) => clock.Ahead += time;

    /// <summary>The path at which the server replies with this text.</summary>
    protected static string Replying(string text) => $"text?text={Uri.EscapeDataString(text)}";

    /// <summary>Starts the scripts with their pages. The global "shown" is the code of the disconnect page, once that was opened.</summary>
    protected static void StartScripts()
    {
        PageMgr.PageLoader = Loader.UIPrefabLoader;
        Engine.Instantiate(Loader.UIPrefabLoader("UIRoot")!);
        LunoEnvManager.Inst.Init();
        LunoEnvManager.Inst.Env.Run("require 'core.PageHelper' function PageHelper:ShowDisconnectPage(code) shown = code end");
    }

    /// <summary>Steps with the game paused, so that no time-out fires on a busy machine.</summary>
    protected static void Until(Func<bool> condition)
    {
        Time.Scale = 0.00001f;
        Pumping.Until(condition, () => Engine.Step());
        Time.Scale = 1;
    }

    protected static void Finish(Task task)
    {
        Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    protected static T Finish<T>(Task<T> task)
    {
        Finish((Task)task);
        return task.Result;
    }

    sealed class ShiftedClock : TimeProvider
    {
        public TimeSpan Ahead { get; set; }

        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Ahead;
    }
}
