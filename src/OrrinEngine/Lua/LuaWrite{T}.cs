namespace OrrinEngine;

/// <summary>Writes values of one type, for code that knows it at compile time only.</summary>
static class LuaWrite<T>
{
    public static readonly Action<nint, T?> Write = LuaWrite.MethodFor(typeof(T)).CreateDelegate<Action<nint, T?>>();
}
