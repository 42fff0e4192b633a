using System.Collections;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>A Lua function.</summary>
public sealed class LuaFunction : LuaReference
{
    readonly Dictionary<Type, Delegate> delegates = [];

    internal LuaFunction(LuaEnv env, int id) : base(env, id) { }

    /// <summary>The function as a delegate; always the same one. Values of out and ref parameters follow the function's own results.</summary>
    public T As<T>() where T : Delegate => (T)As(typeof(T));

    /// <summary>Runs the function as a coroutine, as a routine of the engine. The routine waits for whatever the function yields.</summary>
    public IEnumerator AsSteps() => Env.StartSteps(this);

    /// <summary>Calls the function with any arguments. Typed delegates are faster.</summary>
    public object?[] Call(params ReadOnlySpan<object?> arguments)
    {
        var L = Env.Enter();
        var start = BeginCall(L, arguments.Length);
        try
        {
            foreach (var argument in arguments) LuaWrite.Any(L, argument);
            EndCall(L, start, arguments.Length, AllResults);
            return LuaRead.AllAbove(L, start);
        }
        finally
        {
            lua_settop(L, start - 1);
        }
    }

    internal Delegate As(Type type)
    {
        if (!delegates.TryGetValue(type, out var made)) delegates[type] = made = LuaDelegates.Make(type, this);
        return made;
    }

    internal nint Enter() => Env.Enter();

    internal int BeginCall(nint L, int arguments)
    {
        if (arguments > 10) lua_checkstack(L, arguments + 10);
        var start = Env.BeginCall(L);
        Push(L);
        return start;
    }

    internal void EndCall(nint L, int start, int arguments, int results) => Env.Call(L, start, arguments, results);
}
