using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>A Lua table.</summary>
public sealed class LuaTable : LuaReference, IDisposable
{
    internal LuaTable(LuaEnv env, int id) : base(env, id) { }

    /// <summary>How many items the table has as a list.</summary>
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

    /// <summary>0, false or none when there is no such value, or it is no table or function where one is asked for.</summary>
    public T? Get<T>(string key) => Get<T, string>(key);

    /// <summary>Lists count from 1.</summary>
    public T? Get<T>(int key) => Get<T, int>(key);

    public void Set<T>(string key, T value) => Set<T, string>(key, value);

    public void Set<T>(int key, T value) => Set<T, int>(key, value);

    /// <summary>Lets the table go at once. Other references to it stay good.</summary>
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
