using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>Stops a running script when <see cref="LuaWatchdog"/> asks for it.</summary>
/// <remarks>
/// A script is stopped by making Lua's own error function its instruction hook, so that no C# frame is there to be jumped over.
/// Its message is then the character 3, the number of the hook's event; the prelude adds the place.
/// </remarks>
public sealed unsafe partial class LuaEnv
{
    const string StopMark = "\u0004";
    const int StepsBetweenChecks = 1000;

    static readonly nint raise = Symbol("luaL_error");
    static readonly nint countEntry = (nint)(delegate* unmanaged[Cdecl]<nint, nint, void>)&OnStepsDone;

    readonly Lock stopping = new();
    readonly Stack<nint> coroutines = new(); // those that run, innermost last
    volatile string? stopReason;
    int stops;
    long stoppedAt; // milliseconds
    long stepsLeft;

    internal bool IsOpen => main != 0;

    /// <summary>Counts the calls from C# into Lua, nested ones apart.</summary>
    internal int Turn { get; private set; }

    internal bool IsRunning => isRunning;

    /// <summary>A script was ended again just now, as one is that runs in every frame. Waiting for it each time would freeze the window.</summary>
    internal bool KeepsHanging => stops > 1 && Environment.TickCount64 - stoppedAt < 10_000;

    internal string? LastStopReason { get; private set; }

    /// <summary>
    /// From any thread: ends the script once it has run so many more instructions. Time that it spends in C# doesn't count,
    /// so that a script that waited for something long can go on and end by itself.
    /// </summary>
    internal void Stop(int turn, string reason, int steps)
    {
        lock (stopping)
        {
            if (stopReason != null) return;
            stopReason = reason;
            Interlocked.MemoryBarrierProcessWide(); // in place of one in every call: either EndTurn sees the reason, or the call is seen to be over
            if (!isRunning || Turn != turn)
            {
                stopReason = null;
                return;
            }

            stepsLeft = steps;
            CountSteps(main);
            foreach (var coroutine in coroutines) CountSteps(coroutine);
        }
    }

    internal long Kilobytes => lua_gc(main, CountKilobytes, 0);

    void BeginTurn()
    {
        isRunning = true;
        Turn++;
    }

    void EndTurn()
    {
        isRunning = false;
        if (stopReason != null) Resume();
    }

    void Resume()
    {
        lock (stopping)
        {
            lua_sethook(main, 0, 0, 0);
            coroutines.Clear();
            LastStopReason = stopReason;
            stopReason = null;
        }

        lua_gc(main, CollectNow, 0);
    }

    int EnterCoroutine(nint coroutine)
    {
        lock (stopping)
        {
            if (coroutine == 0) return 0; // Lua will complain
            if (stopReason == null) lua_sethook(coroutine, 0, 0, 0);
            else CountSteps(coroutine);
            coroutines.Push(coroutine);
        }

        return 0;
    }

    int LeaveCoroutine()
    {
        lock (stopping) coroutines.TryPop(out _);
        return 0;
    }

    /// <summary>Says in words why a script was ended.</summary>
    string ExplainStop(string text)
    {
        if (!text.EndsWith(StopMark, StringComparison.Ordinal)) return text;
        LastStopReason = stopReason ?? LastStopReason;
        (stops, stoppedAt) = (stops + 1, Environment.TickCount64);
        return text[..^1] + LastStopReason;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void OnStepsDone(nint L, nint activation)
    {
        var env = Of(L);
        env.stepsLeft -= StepsBetweenChecks;
        if (env.stepsLeft <= 0) lua_sethook(L, raise, CountHook, 1);
    }

    static void CountSteps(nint L) => lua_sethook(L, countEntry, CountHook, StepsBetweenChecks);
}
