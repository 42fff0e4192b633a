using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>A reference from C# to a Lua value. It keeps the value and its environment alive until it is collected or disposed.</summary>
public abstract class LuaReference
{
    private protected LuaReference(LuaEnv env, int id) => (Env, Id) = (env, id);

    ~LuaReference() => Env.Drop(Id);

    internal LuaEnv Env { get; }

    /// <summary>Its slot in the Lua registry; 0 after release.</summary>
    internal int Id { get; private protected set; }

    internal void Push(nint L)
    {
        ObjectDisposedException.ThrowIf(Id == 0, this);
        lua_rawgeti(L, Registry, Id);
    }
}
