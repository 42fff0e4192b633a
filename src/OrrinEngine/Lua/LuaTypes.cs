namespace OrrinEngine;

/// <summary>Assigns integer ids to C# types, so that upvalues and userdata can refer to them.</summary>
[KeptState("A cache of what reflection or the compiler found.")]
static class LuaTypes
{
    static readonly Dictionary<Type, int> ids = [];
    static readonly List<Type> all = [];

    public static int IdOf(Type type)
    {
        if (ids.TryGetValue(type, out var id)) return id;
        ids[type] = all.Count;
        all.Add(type);
        return all.Count - 1;
    }

    public static Type ById(int id) => all[id];

    /// <summary>True for small structs without references, which are stored inside their userdata. Everything else stays on the managed heap.</summary>
    public static bool IsInline(Type type) => type.IsValueType && (bool)typeof(LuaStruct<>).MakeGenericType(type).GetField(nameof(LuaStruct<>.IsInline))!.GetValue(null)!;
}
