using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Text;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>A Lua environment: its globals, its modules and the C# classes that its scripts may use.</summary>
/// <remarks>
/// Only the thread that created it may use it. Tables, functions and delegates taken from it keep it alive, and it is closed once all are collected.
/// <see cref="Dispose"/> closes it at once, and later calls throw. The design is described in docs/lua-binding.md.
/// </remarks>
public sealed unsafe partial class LuaEnv : IDisposable
{
    [KeptState("Finalisers fill it at any time.")]
    static readonly ConcurrentQueue<LuaEnv> abandoned = new();

    readonly int thread = Environment.CurrentManagedThreadId;
    readonly GCHandle self;
    readonly LuaClasses classes;
    readonly List<Func<string, byte[]?>> loaders = [];
    nint main;

    /// <param name="classes">What scripts find under <c>CS</c>; nothing when left out.</param>
    public LuaEnv(LuaClasses? classes = null)
    {
        this.classes = classes ?? new LuaClasses();
        self = GCHandle.Alloc(this, GCHandleType.WeakTrackResurrection);
        main = current = luaL_newstate();
        *(nint*)(main - sizeof(nint)) = GCHandle.ToIntPtr(self);
        OpenLibraries();
        OfferClasses();
        LuaWatchdog.Watch(this);
    }

    ~LuaEnv() => abandoned.Enqueue(this);

    /// <summary>Runs a chunk of Lua and returns its results. The name appears in error messages.</summary>
    public object?[] Run(string text, string name = "chunk") => Run(Encoding.UTF8.GetBytes(text), name);

    /// <inheritdoc cref="Run(string, string)"/>
    public object?[] Run(ReadOnlySpan<byte> text, string name = "chunk")
    {
        var L = Enter();
        var start = BeginCall(L);
        try
        {
            Load(L, text, name);
            Call(L, start, 0, AllResults);
            return LuaRead.AllAbove(L, start);
        }
        finally
        {
            lua_settop(L, start - 1);
        }
    }

    /// <summary>Compiles a chunk without running it and returns its bytecode. Throws on a syntax error.</summary>
    internal byte[] Compile(ReadOnlySpan<byte> text, string name)
    {
        var L = Enter();
        var top = lua_gettop(L);
        using var bytecode = new MemoryStream();
        var target = GCHandle.Alloc(bytecode);
        try
        {
            Load(L, text, name);
            lua_dump(L, &OnDump, GCHandle.ToIntPtr(target), strip: 0);
            return bytecode.ToArray();
        }
        finally
        {
            target.Free();
            lua_settop(L, top);
        }
    }

    /// <summary>Reads a global or a dotted path such as "UserProfile.Level". Returns the type's default when the value is nil, or is not the table or function asked for.</summary>
    public T? Get<T>(string path)
    {
        var L = Enter();
        var top = lua_gettop(L);
        try
        {
            PushPath(L, path);
            return Take<T>(L);
        }
        finally
        {
            lua_settop(L, top);
        }
    }

    /// <summary>Writes a global or a dotted path. The containing table must exist.</summary>
    public void Set<T>(string path, T value)
    {
        var L = Enter();
        var top = lua_gettop(L);
        try
        {
            var dot = path.LastIndexOf('.');
            PushPath(L, path.AsSpan(0, Math.Max(dot, 0)));
            PushText(L, path.AsSpan(dot + 1));
            LuaWrite<T>.Write(L, value);
            WriteField(L);
        }
        finally
        {
            lua_settop(L, top);
        }
    }

    /// <summary>Adds a module loader. It gets the name passed to <c>require</c> and returns the source, or null.</summary>
    public void AddLoader(Func<string, byte[]?> loader) => loaders.Add(loader);

    /// <summary>Registers <see cref="LuaJson"/> as a module, created at its first <c>require</c>.</summary>
    public void AddJson(string module)
    {
        var L = Enter();
        PushPath(L, "package.preload");
        PushText(L, module);
        PushStub(L, LuaJson.Open);
        lua_rawset(L, -3);
        Pop(L);
    }

    /// <summary>Frees the registry slots and environments that C# has garbage-collected. Call it about once a second.</summary>
    public void Tick()
    {
        Enter();
        while (dropped.TryDequeue(out var id)) Release(id);
        while (abandoned.TryDequeue(out var env)) env.Close();
    }

    /// <inheritdoc/>
    public void Dispose()
    {
        if (main == 0) return;
        Enter();
        if (isRunning) throw new InvalidOperationException("A Lua environment can't be closed by its own script.");
        GC.SuppressFinalize(this);
        Close();
    }

    void Close()
    {
        if (main == 0) return;
        LuaWatchdog.Forget(this);
        lua_close(main);
        main = current = 0;
        self.Free();
    }

    void Load(nint L, ReadOnlySpan<byte> text, string name)
    {
        fixed (byte* start = text)
        fixed (byte* label = Encoding.UTF8.GetBytes($"={name}\0"))
        fixed (byte* mode = "t\0"u8)
            if (luaL_loadbufferx(L, start, (nuint)text.Length, label, mode) != 0)
                throw new LuaException(LuaRead.String(L, -1)!);
    }

    void PushPath(nint L, ReadOnlySpan<char> path)
    {
        lua_rawgeti(L, Registry, GlobalsIndex);
        if (path.IsEmpty) return;
        foreach (var part in path.Split('.'))
        {
            PushText(L, path[part]);
            ReadField(L);
        }
    }

    /// <summary>Converts the top value; nil gives the type's default.</summary>
    internal static T? Take<T>(nint L)
    {
        var type = lua_type(L, -1);
        if (type == LuaType.Nil || typeof(T) == typeof(LuaTable) && type != LuaType.Table) return default;
        if (typeof(T).IsSubclassOf(typeof(Delegate)) && type is not (LuaType.Function or LuaType.Object)) return default;
        return LuaRead<T>.Read(L, -1);
    }

    /// <summary>Replaces the table and key on top of the stack with <c>table[key]</c>. Metamethods run in a protected call.</summary>
    internal void ReadField(nint L)
    {
        if (lua_type(L, -2) == LuaType.Table)
        {
            lua_pushvalue(L, -1);
            if (lua_rawget(L, -3) != LuaType.Nil || lua_getmetatable(L, -3) == 0)
            {
                DropSecond(L);
                DropSecond(L);
                return;
            }

            Pop(L, 2);
        }
        else if (lua_type(L, -2) != LuaType.Object)
        {
            Pop(L, 2);
            lua_pushnil(L);
            return;
        }

        var handler = BeginCall(L);
        lua_rawgeti(L, Registry, readField);
        lua_pushvalue(L, handler - 2);
        lua_pushvalue(L, handler - 1);
        Call(L, handler, 2, 1);
        lua_copy(L, -1, handler - 2);
        lua_settop(L, handler - 2);
    }

    /// <summary>With table, key and value on the stack, assigns <c>table[key] = value</c> and leaves only the table.</summary>
    internal void WriteField(nint L)
    {
        var table = lua_gettop(L) - 2;
        if (lua_type(L, table) == LuaType.Table && lua_getmetatable(L, table) == 0)
        {
            lua_rawset(L, table);
            return;
        }

        lua_settop(L, table + 2);
        if (lua_type(L, table) is not (LuaType.Table or LuaType.Object)) throw new LuaException($"There is no table that takes \"{LuaRead.Any(L, table + 1)}\".");
        var handler = BeginCall(L);
        lua_rawgeti(L, Registry, writeField);
        for (var i = table; i < handler; i++) lua_pushvalue(L, i);
        Call(L, handler, 3, 0);
        lua_settop(L, table);
    }
}
