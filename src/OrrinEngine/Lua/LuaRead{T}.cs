namespace OrrinEngine;

/// <summary>A cached, non-boxing reader for generic code.</summary>
static class LuaRead<T>
{
    public static readonly Func<nint, int, T?> Read = LuaRead.MethodFor(typeof(T)).CreateDelegate<Func<nint, int, T?>>();
}
