using System.Runtime.CompilerServices;

namespace OrrinEngine;

/// <summary>What Lua needs to know of one value type.</summary>
static class LuaStruct<T>
{
    public static readonly int Id = LuaTypes.IdOf(typeof(T));

    public static readonly bool IsInline = typeof(T) is { IsValueType: true, IsPrimitive: false, IsEnum: false } &&
        Nullable.GetUnderlyingType(typeof(T)) == null && !RuntimeHelpers.IsReferenceOrContainsReferences<T>();
}
