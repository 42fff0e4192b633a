using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>Stops a running script when <see cref="LuaWatchdog"/> asks for it.</summary>
/// <remarks>
/// A script is aborted by installing <c>luaL_error</c> itself as its count hook, so that the longjmp crosses no managed frame.
/// The error message is then the byte 3 (the hook's event code, read as a string); the prelude adds the script's line.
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

    /// <summary>Counts the outermost calls from C# into Lua; the watchdog uses it to tell one long call from many short ones.</summary>
    internal int Turn { get; private set; }

    internal bool IsRunning => isRunning;

    /// <summary>True when scripts were aborted repeatedly and recently, as happens to a per-frame hook. Waiting the full timeout each time would freeze the window.</summary>
    internal bool KeepsHanging => stops > 1 && Environment.TickCount64 - stoppedAt < 10_000;

    internal string? LastStopReason { get; private set; }

    /// <summary>
    /// Thread-safe. Aborts the script after it has run that many more instructions. Time spent in C# does not count,
    /// so a script that was only blocked in a slow call can still finish.
    /// </summary>
    internal void Stop(int turn, string reason, int steps)
    {
        lock (stopping)
        {
            if (stopReason != null) return;
            stopReason = reason;
            Interlocked.MemoryBarrierProcessWide(); // spares each call its own barrier: either EndTurn sees the reason, or this thread sees that the call is over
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
            if (coroutine == 0) return 0; // not a coroutine: resume raises the error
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

    /// <summary>Replaces the abort marker in an error message with the reason.</summary>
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
