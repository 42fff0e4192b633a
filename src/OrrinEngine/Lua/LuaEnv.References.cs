using System.Collections.Concurrent;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>Lua values referenced from C#. Each has a slot in the Lua registry.</summary>
public sealed partial class LuaEnv
{
    readonly Dictionary<int, WeakReference<LuaFunction>> functions = [];
    readonly ConcurrentQueue<int> dropped = new();

    /// <summary>The number of registry slots in use, including those dropped since the last <see cref="Tick"/>.</summary>
    internal int HeldReferences { get; private set; }

    internal LuaTable HoldTable(nint L, int index) => new(this, Hold(L, index));

    /// <summary>The same Lua function gives the same object, and so the same delegates, as long as C# holds it.</summary>
    internal LuaFunction HoldFunction(nint L, int index)
    {
        lua_pushvalue(L, index);
        lua_rawgeti(L, Registry, functionIds);
        lua_pushvalue(L, -2);
        if (lua_rawget(L, -2) == LuaType.Number &&
            functions.TryGetValue((int)lua_tointegerx(L, -1), out var weak) && weak.TryGetTarget(out var known))
        {
            Pop(L, 3);
            return known;
        }

        Pop(L);
        var id = Hold(L, -2);
        lua_pushvalue(L, -2);
        lua_pushinteger(L, id);
        lua_rawset(L, -3);
        Pop(L, 2);

        var function = new LuaFunction(this, id);
        functions[id] = new WeakReference<LuaFunction>(function);
        return function;
    }

    /// <summary>Thread-safe, for finalisers: the slot is freed at the next <see cref="Tick"/>.</summary>
    internal void Drop(int id) => dropped.Enqueue(id);

    internal void Release(int id)
    {
        if (main == 0) return;
        if (Environment.CurrentManagedThreadId != thread)
        {
            Drop(id);
            return;
        }

        if (functions.Remove(id)) ForgetFunction(current, id);
        luaL_unref(current, Registry, id);
        HeldReferences--;
    }

    int Hold(nint L, int index)
    {
        lua_pushvalue(L, index);
        HeldReferences++;
        return luaL_ref(L, Registry);
    }

    /// <summary>Removes a function's id mapping, unless the function has been referenced again under a new id.</summary>
    static void ForgetFunction(nint L, int id)
    {
        var top = lua_gettop(L);
        lua_rawgeti(L, Registry, Of(L).functionIds);
        lua_rawgeti(L, Registry, id);
        lua_pushvalue(L, -1);
        if (lua_rawget(L, -3) == LuaType.Number && lua_tointegerx(L, -1) == id)
        {
            Pop(L);
            lua_pushnil(L);
            lua_rawset(L, -3);
        }

        lua_settop(L, top);
    }
}
