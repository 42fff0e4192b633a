using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>A Lua value held from C#. It keeps the value and its environment alive until C# forgets it.</summary>
public abstract class LuaReference
{
    private protected LuaReference(LuaEnv env, int id) => (Env, Id) = (env, id);

    ~LuaReference() => Env.Drop(Id);

    internal LuaEnv Env { get; }

    /// <summary>Its place in Lua's registry; 0 when it was let go.</summary>
    internal int Id { get; private protected set; }

    internal void Push(nint L)
    {
        ObjectDisposedException.ThrowIf(Id == 0, this);
        lua_rawgeti(L, Registry, Id);
    }
}
