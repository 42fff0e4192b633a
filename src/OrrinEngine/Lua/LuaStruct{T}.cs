using System.Runtime.CompilerServices;

namespace OrrinEngine;

/// <summary>The type id of a struct, and whether it is stored inline in its userdata.</summary>
static class LuaStruct<T>
{
    public static readonly int Id = LuaTypes.IdOf(typeof(T));

    public static readonly bool IsInline = typeof(T) is { IsValueType: true, IsPrimitive: false, IsEnum: false } &&
        Nullable.GetUnderlyingType(typeof(T)) == null && !RuntimeHelpers.IsReferenceOrContainsReferences<T>();
}
