namespace OrrinEngine;

/// <summary>A cached, non-boxing writer for generic code.</summary>
static class LuaWrite<T>
{
    public static readonly Action<nint, T?> Write = LuaWrite.MethodFor(typeof(T)).CreateDelegate<Action<nint, T?>>();
}
