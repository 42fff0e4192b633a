using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>A Lua table.</summary>
public sealed class LuaTable : LuaReference, IDisposable
{
    internal LuaTable(LuaEnv env, int id) : base(env, id) { }

    /// <summary>The length of the table's sequence part.</summary>
    public int Length
    {
        get
        {
            var L = Env.Enter();
            Push(L);
            var length = (int)lua_rawlen(L, -1);
            Pop(L);
            return length;
        }
    }

    /// <summary>Reads an entry by name. Returns the type's default when the value is nil, or is not the table or function asked for.</summary>
    public T? Get<T>(string key) => Get<T, string>(key);

    /// <summary>
    /// Reads an entry by index; Lua sequences start at 1. Returns the type's default when the value is nil, or is not the table or function asked
    /// for.
    /// </summary>
    public T? Get<T>(int key) => Get<T, int>(key);

    public void Set<T>(string key, T value) => Set<T, string>(key, value);

    public void Set<T>(int key, T value) => Set<T, int>(key, value);

    /// <summary>Frees the registry slot now. Other references to the same table stay valid.</summary>
    public void Dispose()
    {
        if (Id == 0) return;
        GC.SuppressFinalize(this);
        Env.Release(Id);
        Id = 0;
    }

    T? Get<T, TKey>(TKey key)
    {
        var L = Env.Enter();
        var top = lua_gettop(L);
        try
        {
            Push(L);
            LuaWrite<TKey>.Write(L, key);
            Env.ReadField(L);
            return LuaEnv.Take<T>(L);
        }
        finally
        {
            lua_settop(L, top);
        }
    }

    void Set<T, TKey>(TKey key, T value)
    {
        var L = Env.Enter();
        var top = lua_gettop(L);
        try
        {
            Push(L);
            LuaWrite<TKey>.Write(L, key);
            LuaWrite<T>.Write(L, value);
            Env.WriteField(L);
        }
        finally
        {
            lua_settop(L, top);
        }
    }
}
