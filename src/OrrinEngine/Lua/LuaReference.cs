using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>A Lua value held from C#. It keeps the value and its environment alive until it is disposed or forgotten.</summary>
public abstract class LuaReference : IDisposable
{
    bool isDisposed;

    private protected LuaReference() { }

    ~LuaReference() => Env?.Drop(Id);

    internal LuaEnv Env { get; init; } = null!;

    internal int Id { get; init; }

    /// <summary>Lets the value go at once.</summary>
    public void Dispose()
    {
        if (isDisposed) return;
        isDisposed = true;
        GC.SuppressFinalize(this);
        if (Env.IsOpen) Env.Release(Id);
    }

    internal void Push(nint L)
    {
        ObjectDisposedException.ThrowIf(isDisposed, this);
        lua_rawgeti(L, Registry, Id);
    }
}
