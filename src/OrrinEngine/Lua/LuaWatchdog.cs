namespace OrrinEngine;

/// <summary>A timer thread that aborts scripts which hang or use too much memory, so that the window stays responsive.</summary>
[KeptState("It watches every Lua state of the process.")]
static class LuaWatchdog
{
    const int Milliseconds = 100;
    const int LastSteps = 1_000_000; // a few tens of milliseconds

    /// <summary>How long one call into Lua may run.</summary>
    internal static float HangSeconds { get; set; } = 5;

    internal static int MostMegabytes { get; set; } = 512;

    static readonly List<Watched> all = [];
    static Timer? timer;

    public static void Watch(LuaEnv env)
    {
        lock (all)
        {
            all.Add(new Watched(env));
            timer ??= new Timer(static _ => Look(), null, Milliseconds, Milliseconds);
        }
    }

    /// <summary>Stops watching an environment. Call it before closing the state.</summary>
    public static void Forget(LuaEnv env)
    {
        lock (all) all.RemoveAll(watched => watched.IsGoneOr(env));
    }

    static void Look()
    {
        lock (all)
            foreach (var watched in all)
                watched.Look();
    }

    sealed class Watched(LuaEnv env)
    {
        readonly WeakReference<LuaEnv> reference = new(env);
        int turn;
        long since;

        public bool IsGoneOr(LuaEnv env) => !reference.TryGetTarget(out var mine) || mine == env;

        public void Look()
        {
            if (!reference.TryGetTarget(out var env) || !env.IsRunning) return;
            if (env.Turn != turn)
            {
                turn = env.Turn;
                since = Environment.TickCount64;
            }

            var seconds = (Environment.TickCount64 - since) / 1000f;
            if (env.Kilobytes >> 10 > MostMegabytes)
                env.Stop(turn, $"the script took more than {MostMegabytes} MB of memory", steps: 0);
            else if (env.KeepsHanging && seconds > 0)
                env.Stop(turn, env.LastStopReason!, LastSteps);
            else if (seconds >= HangSeconds)
                env.Stop(turn, $"the script ran for {HangSeconds} seconds without an end", LastSteps);
        }
    }
}
