using System.Runtime.CompilerServices;

/// <summary>A table of the game's scripts. The table and its functions are cached, and looked up again after new scripts were loaded.</summary>
/// <remarks>Functions are called as methods: they get the table first.</remarks>
[NotForScripts]
public sealed class ScriptTable(string name, Func<LuaEnv, LuaTable?> find)
{
    static readonly ConditionalWeakTable<ScriptTable, LuaEnv> used = [];

    readonly Dictionary<string, Delegate> functions = [];
    LuaEnv? env;
    LuaTable? table;

    /// <param name="path">The name of a global, or a path that begins with one: "ProfileMgr.CoatProfile".</param>
    /// <param name="module">The module that defines the table. Null if the runtime has loaded it already.</param>
    public ScriptTable(string path, string? module = null) : this(path, env =>
    {
        if (module != null) env.Run($"require('{module}')");
        return env.Get<LuaTable>(path);
    })
    {
    }

    /// <summary>The Lua table; null if the scripts lack it, in which case the next access looks again.</summary>
    public LuaTable? Table
    {
        get
        {
            var now = LunoEnvManager.Inst.Env;
            if (env != now)
            {
                Clear();
                env = now;
                used.AddOrUpdate(this, now);
            }

            return table ??= find(now);
        }
    }

    /// <summary>Clears the caches of all tables. They keep the environment alive, and with it every object that its scripts know.</summary>
    [ResetState]
    public static void ClearAll()
    {
        foreach (var (table, _) in used)
        {
            table.Clear();
            table.env = null;
        }

        used.Clear();
    }

    /// <summary>Clears the cache.</summary>
    public void Clear()
    {
        table = null;
        functions.Clear();
    }

    /// <summary>The current value of a field. If it is missing, the result is the type's default.</summary>
    public T? Value<T>(string key) => Table is { } owner ? owner.Get<T>(key) : default;

    public bool Has(string function) => Table is { } owner && (functions.ContainsKey(function) || owner.Get<Action>(function) != null);

    public void Tell(string function) => Method<Action<LuaTable>>(function)(table!);

    public void Tell<T>(string function, T a) => Method<Action<LuaTable, T>>(function)(table!, a);

    public void Tell<T1, T2>(string function, T1 a, T2 b) => Method<Action<LuaTable, T1, T2>>(function)(table!, a, b);

    public void Tell<T1, T2, T3>(string function, T1 a, T2 b, T3 c) => Method<Action<LuaTable, T1, T2, T3>>(function)(table!, a, b, c);

    public void Tell<T1, T2, T3, T4>(string function, T1 a, T2 b, T3 c, T4 d) =>
        Method<Action<LuaTable, T1, T2, T3, T4>>(function)(table!, a, b, c, d);

    public TResult Ask<TResult>(string function) => Method<Func<LuaTable, TResult>>(function)(table!);

    public TResult Ask<T, TResult>(string function, T a) => Method<Func<LuaTable, T, TResult>>(function)(table!, a);

    public TResult Ask<T1, T2, TResult>(string function, T1 a, T2 b) => Method<Func<LuaTable, T1, T2, TResult>>(function)(table!, a, b);

    public TResult Ask<T1, T2, T3, TResult>(string function, T1 a, T2 b, T3 c) =>
        Method<Func<LuaTable, T1, T2, T3, TResult>>(function)(table!, a, b, c);

    public TResult Ask<T1, T2, T3, T4, TResult>(string function, T1 a, T2 b, T3 c, T4 d) =>
        Method<Func<LuaTable, T1, T2, T3, T4, TResult>>(function)(table!, a, b, c, d);

    /// <summary>A function of the table as a delegate. Throws if it is missing.</summary>
    /// <exception cref="LuaException">The scripts lack the table or the function.</exception>
    public T Method<T>(string function) where T : Delegate =>
        Optional<T>(function) ?? throw new LuaException($"\"{name}\" has no function \"{function}\".");

    /// <summary>A function of the table as a delegate; null if it is missing.</summary>
    /// <exception cref="LuaException">The scripts lack the table.</exception>
    public T? Optional<T>(string function) where T : Delegate
    {
        var owner = Table ?? throw new LuaException($"The scripts have no table \"{name}\".");
        if (functions.TryGetValue(function, out var known) && known is T method) return method;
        if (owner.Get<T>(function) is not { } found) return null;
        functions[function] = found;
        return found;
    }
}
