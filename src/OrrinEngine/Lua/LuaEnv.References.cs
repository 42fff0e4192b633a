using System.Collections.Concurrent;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>Lua values that C# holds.</summary>
public sealed partial class LuaEnv
{
    readonly Dictionary<int, WeakReference<LuaReference>> references = [];
    readonly ConcurrentQueue<int> dropped = new();

    /// <summary>Lua values that C# holds now, or has dropped since the last <see cref="Tick"/>.</summary>
    internal int HeldReferences => references.Count;

    /// <summary>The same Lua value gives the same reference, as long as C# holds it.</summary>
    internal T Hold<T>(nint L, int index) where T : LuaReference, new()
    {
        lua_pushvalue(L, index);
        lua_rawgeti(L, Registry, referenceIds);
        lua_pushvalue(L, -2);
        if (lua_rawget(L, -2) == LuaType.Number &&
            references.TryGetValue((int)lua_tointegerx(L, -1), out var weak) && weak.TryGetTarget(out var known))
        {
            Pop(L, 3);
            return (T)known;
        }

        Pop(L);
        lua_pushvalue(L, -2);
        var id = luaL_ref(L, Registry);
        lua_pushvalue(L, -2);
        lua_pushinteger(L, id);
        lua_rawset(L, -3);
        Pop(L, 2);

        var reference = new T { Env = this, Id = id };
        references[id] = new WeakReference<LuaReference>(reference);
        return reference;
    }

    /// <summary>From any thread: the value is let go at the next <see cref="Tick"/>.</summary>
    internal void Drop(int id) => dropped.Enqueue(id);

    void ReleaseDropped()
    {
        while (dropped.TryDequeue(out var id)) Release(id);
    }

    internal void Release(int id)
    {
        if (!references.Remove(id)) return;
        var L = current;
        lua_rawgeti(L, Registry, referenceIds);
        lua_rawgeti(L, Registry, id);
        lua_pushvalue(L, -1);
        if (lua_rawget(L, -3) == LuaType.Number && lua_tointegerx(L, -1) == id)
        {
            // Not when the value was taken up again since, under another id.
            Pop(L);
            lua_pushnil(L);
            lua_rawset(L, -3);
            Pop(L);
        }
        else
        {
            Pop(L, 3);
        }

        luaL_unref(L, Registry, id);
    }
}
