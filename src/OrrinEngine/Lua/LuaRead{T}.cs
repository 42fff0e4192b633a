namespace OrrinEngine;

/// <summary>Reads values of one type, for code that knows it at compile time only.</summary>
static class LuaRead<T>
{
    public static readonly Func<nint, int, T?> Read = LuaRead.MethodFor(typeof(T)).CreateDelegate<Func<nint, int, T?>>();
}
