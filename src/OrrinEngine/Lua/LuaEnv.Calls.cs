using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>Calls in both directions, and their errors.</summary>
public sealed unsafe partial class LuaEnv
{
    const string TraceStart = "\nstack traceback:\n";

    nint current; // the running coroutine, or the main thread
    volatile bool isRunning;
    Exception? lastError; // the C# exception that is propagating through Lua, and its message there
    string? lastErrorText;

    /// <summary>The environment that a Lua state belongs to.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static LuaEnv Of(nint L) => Unsafe.As<LuaEnv>(GCHandle.FromIntPtr(*(nint*)(L - sizeof(nint))).Target!);

    /// <summary>Checks the thread and that the state is open, and returns the Lua thread (coroutine) to use.</summary>
    internal nint Enter()
    {
        if (Environment.CurrentManagedThreadId != thread) throw new InvalidOperationException("Lua was called from another thread than its own.");
        ObjectDisposedException.ThrowIf(main == 0, this);
        return current;
    }

    /// <summary>Pushes the error handler. Push the function and its arguments next, then use <see cref="Call"/>.</summary>
    internal int BeginCall(nint L)
    {
        lua_rawgeti(L, Registry, errorHandler);
        return lua_gettop(L);
    }

    /// <param name="start">The result of <see cref="BeginCall"/>. After an error the stack is as it was then.</param>
    internal void Call(nint L, int start, int arguments, int results)
    {
        var isOutermost = !isRunning;
        if (isOutermost) BeginTurn();
        var status = lua_pcallk(L, arguments, results, start, 0, 0);
        if (isOutermost) EndTurn();
        if (status != 0) throw TakeError(L, start);
    }

    LuaException TakeError(nint L, int start)
    {
        var text = LuaRead.String(L, -1) ?? "";
        lua_settop(L, start - 1);
        var cut = text.LastIndexOf(TraceStart, StringComparison.Ordinal);
        var trace = cut < 0 ? null : text[(cut + 1)..];
        if (cut >= 0) text = text[..cut];
        var inner = text == lastErrorText ? lastError : null;
        lastError = null;
        lastErrorText = null;
        return new LuaException(ExplainStop(text), trace, inner);
    }

    /// <summary>Passes a C# exception to Lua. Raising it here would longjmp over managed frames, so this leaves a to-be-closed value whose <c>__close</c> raises it after the callback has returned.</summary>
    int Fail(nint L, Exception error)
    {
        lua_settop(L, 0);
        lua_createtable(L, 1, 0);
        if (error is LuaException)
        {
            PushText(L, error.Message);
        }
        else
        {
            luaL_where(L, 1);
            PushText(L, $"{error.GetType().Name}: {error.Message}");
            lua_concat(L, 2);
        }

        lastError = error;
        lastErrorText = LuaRead.String(L, -1);
        lua_rawseti(L, 1, 1);
        lua_rawgeti(L, Registry, raiser);
        lua_setmetatable(L, 1);
        lua_toclose(L, 1);
        return 0;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static int RunStub(nint L, int stub)
    {
        var env = Of(L);
        return env.current == L ? LuaStubs.All[stub](L) : env.RunAside(L, stub);
    }

    /// <summary>Runs a stub called from another coroutine. Until it returns, calls from C# into Lua use that coroutine.</summary>
    int RunAside(nint L, int stub)
    {
        var before = current;
        current = L;
        try
        {
            return LuaStubs.All[stub](L);
        }
        finally
        {
            current = before;
        }
    }
}
