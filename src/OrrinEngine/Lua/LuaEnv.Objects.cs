/*
 * Gives C# objects a form that Lua can hold. PushObject stores an object at a numbered place and
 * pushes a userdata that contains only that number; places finds the number again from the object,
 * and the weak table knownObjects finds the userdata. Forget frees a place for reuse. Behaviour
 * comes from metatables, built once per type by MetatableOf and kept in the registry, while
 * PushClass and PushNamespace build tables whose metatables look up static members and names.
 * These caches are unlocked, so use them on the environment's own thread.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>Represents C# objects as userdata, and classes and namespaces as tables.</summary>
public sealed unsafe partial class LuaEnv
{
    /// <summary>The first int of a userdata. An index into <see cref="objects"/> follows this tag; a type id and the struct's bytes follow <see cref="StructTag"/>.</summary>
    internal const int ReferenceTag = 0x4F424A31;
    internal const int StructTag = 0x53545231;

    /// <summary>
    /// Addresses that Lua calls as C functions: each takes the Lua state and returns its number of
    /// results. What a closure works on is carried in its upvalues.
    /// </summary>
    internal static readonly nint callEntry = (nint)(delegate* unmanaged[Cdecl]<nint, int>)&OnCall;
    static readonly nint collectedEntry = (nint)(delegate* unmanaged[Cdecl]<nint, int>)&OnCollected;
    static readonly nint readEntry = (nint)(delegate* unmanaged[Cdecl]<nint, int>)&OnRead;
    static readonly nint writeEntry = (nint)(delegate* unmanaged[Cdecl]<nint, int>)&OnWrite;
    static readonly nint readStaticEntry = (nint)(delegate* unmanaged[Cdecl]<nint, int>)&OnReadStatic;
    static readonly nint writeStaticEntry = (nint)(delegate* unmanaged[Cdecl]<nint, int>)&OnWriteStatic;
    static readonly nint readNamespaceEntry = (nint)(delegate* unmanaged[Cdecl]<nint, int>)&OnReadNamespace;

    /// <summary>
    /// Greater-than and inequality have no entry because Lua derives them: a &gt; b runs __lt with
    /// the operands swapped, and ~= negates __eq.
    /// </summary>
    static readonly (string Event, string Operator)[] operators =
    [
        ("__add", "op_Addition"), ("__sub", "op_Subtraction"), ("__mul", "op_Multiply"), ("__div", "op_Division"),
        ("__unm", "op_UnaryNegation"), ("__eq", "op_Equality"), ("__lt", "op_LessThan"), ("__le", "op_LessThanOrEqual"),
    ];

    /// <summary>
    /// The way back from an object to its place in objects.
    /// </summary>
    readonly Dictionary<Identity, int> places = [];
    readonly Stack<int> freePlaces = new();
    /// <summary>
    /// Both maps lead from a type to a registry slot, filled at first use.
    /// </summary>
    readonly Dictionary<Type, int> metatables = [];
    readonly Dictionary<Type, int> classTables = [];
    /// <summary>
    /// Indexed by place. Places start at 1, so element 0 stays empty.
    /// </summary>
    object?[] objects = new object?[64];
    /// <summary>
    /// Indexed by type id; 0 means that no metatable has been looked up for it yet.
    /// </summary>
    int[] structMetatables = new int[64];
    /// <summary>
    /// The highest place handed out so far; freed places are reused before it grows.
    /// </summary>
    int placeCount;

    /// <summary>The number of C# objects that Lua references.</summary>
    internal int HeldObjects => places.Count;

    internal object? ObjectAt(int place) => objects[place];

    /// <summary>Pushes an object. The same object gives the same userdata for as long as Lua references it.</summary>
    internal void PushObject(nint L, object value)
    {
        // A table or function that came from this environment goes back as the Lua value itself.
        // One from another environment is wrapped like other objects, since its slot means nothing
        // here.
        if (value is LuaReference reference && reference.Env == this)
        {
            reference.Push(L);
            return;
        }

        lua_rawgeti(L, Registry, knownObjects);
        // A known place is not enough: Lua clears a dead userdata from the weak table before its
        // finaliser runs, so the object can still be listed while the entry is nil. It then gets a
        // new userdata at a new place.
        if (places.TryGetValue(new(value), out var place))
        {
            if (lua_rawgeti(L, -1, place) == LuaType.Object)
            {
                DropSecond(L);
                return;
            }

            Pop(L);
        }

        // Comes before a place is taken, so that an exception while building the metatable uses up
        // no place.
        var metatable = MetatableOf(L, value.GetType());
        if (!freePlaces.TryPop(out place)) place = ++placeCount;
        // Place 64 is the first that doesn't fit the initial 64 elements, and grows the array to
        // 128.
        if (place >= objects.Length) Array.Resize(ref objects, place * 2);
        objects[place] = value;
        // Overwrites a stale entry, which Forget relies on when the old place is freed.
        places[new(value)] = place;

        var memory = (int*)lua_newuserdatauv(L, 2 * sizeof(int), 0);
        memory[0] = ReferenceTag;
        memory[1] = place;
        lua_rawgeti(L, Registry, metatable);
        lua_setmetatable(L, -2);
        // The copy goes into the weak table, which still lies below; dropping that table leaves
        // only the userdata as the result.
        lua_pushvalue(L, -1);
        lua_rawseti(L, -3, place);
        DropSecond(L);
    }

    /// <summary>
    /// The id must be the one that belongs to the type, because later calls go by the id alone.
    /// </summary>
    internal void PushStructMetatable(nint L, int id, Type type)
    {
        if (id >= structMetatables.Length) Array.Resize(ref structMetatables, id * 2);
        if (structMetatables[id] == 0) structMetatables[id] = MetatableOf(L, type);
        lua_rawgeti(L, Registry, structMetatables[id]);
    }

    /// <summary>
    /// Pushes one table per type. It starts empty, so reads and writes of absent keys go to the
    /// closures in its metatable.
    /// </summary>
    internal void PushClass(nint L, Type type)
    {
        if (classTables.TryGetValue(type, out var known))
        {
            lua_rawgeti(L, Registry, known);
            return;
        }

        lua_createtable(L, 0, 4);
        lua_createtable(L, 0, 6);
        var id = LuaTypes.IdOf(type);
        SetMemberClosure(L, "__index", readStaticEntry, id);
        SetClosure(L, "__newindex", writeStaticEntry, id);
        if (LuaMembers.Constructor(type) is { } constructor) SetClosure(L, "__call", callEntry, constructor);
        // ClassAt recognises a class table by this number and turns it back into the type.
        lua_pushinteger(L, id);
        SetField(L, "class");
        PushText(L, type.Name);
        SetField(L, "__name");
        // With __metatable set to false, a script's getmetatable returns false and its
        // setmetatable fails, while the C API still reaches the real metatable.
        lua_pushboolean(L, 0);
        SetField(L, "__metatable");
        lua_setmetatable(L, -2);

        // luaL_ref pops the copy, so the class table itself stays on the stack.
        lua_pushvalue(L, -1);
        classTables[type] = luaL_ref(L, Registry);
    }

    /// <summary>The type of the class table at an index, or null for any other value.</summary>
    internal static Type? ClassAt(nint L, int index)
    {
        // lua_getmetatable pushes nothing when it returns 0, so this exit has nothing to pop.
        if (lua_type(L, index) != LuaType.Table || lua_getmetatable(L, index) == 0) return null;
        PushText(L, "class");
        var type = lua_rawget(L, -2) == LuaType.Number ? LuaTypes.ById((int)lua_tointegerx(L, -1)) : null;
        Pop(L, 2);
        return type;
    }

    /// <summary>
    /// Pushes a new table at each call; the name travels as the upvalue of its __index closure.
    /// </summary>
    void PushNamespace(nint L, string name)
    {
        lua_createtable(L, 0, 4);
        lua_createtable(L, 0, 2);
        PushText(L, name);
        lua_pushcclosure(L, readNamespaceEntry, 1);
        SetField(L, "__index");
        lua_pushboolean(L, 0);
        SetField(L, "__metatable");
        lua_setmetatable(L, -2);
    }

    /// <summary>
    /// Returns a registry slot and leaves the stack as it was. Prepare calls it only to have the
    /// metatable built early.
    /// </summary>
    int MetatableOf(nint L, Type type)
    {
        if (metatables.TryGetValue(type, out var known)) return known;
        var id = LuaTypes.IdOf(type);
        lua_createtable(L, 0, 12);
        SetMemberClosure(L, "__index", readEntry, id);
        SetMemberClosure(L, "__newindex", writeEntry, id);
        foreach (var (name, method) in operators)
            if (LuaMembers.Operator(type, method) is { } stub)
                SetClosure(L, name, callEntry, stub);

        SetClosure(L, "__tostring", callEntry, LuaMembers.ToText);
        if (type.IsAssignableTo(typeof(ICollection))) SetClosure(L, "__len", callEntry, LuaMembers.Count);
        if (type.IsAssignableTo(typeof(IEnumerable))) SetClosure(L, "__pairs", callEntry, LuaPairs.Start);
        if (type.IsAssignableTo(typeof(Delegate))) SetClosure(L, "__call", callEntry, LuaMembers.Reader(type, "Invoke", isStatic: false).Stub);
        // Inline types keep their bytes in the userdata and occupy no place, so they need no
        // finaliser. For the others __gc has to be present now: Lua marks a userdata for
        // finalisation when the metatable is set, and ignores a __gc added later.
        if (!LuaTypes.IsInline(type))
        {
            lua_pushcclosure(L, collectedEntry, 0);
            SetField(L, "__gc");
        }

        PushText(L, type.Name);
        SetField(L, "__name");
        lua_pushboolean(L, 0);
        SetField(L, "__metatable");
        return metatables[type] = luaL_ref(L, Registry);
    }

    /// <summary>
    /// The number is the closure's only upvalue: a stub for callEntry, a type id for
    /// writeStaticEntry.
    /// </summary>
    static void SetClosure(nint L, string name, nint entry, int number)
    {
        lua_pushinteger(L, number);
        lua_pushcclosure(L, entry, 1);
        SetField(L, name);
    }

    /// <summary>
    /// Makes a closure with two upvalues, first a new table of its own, then the type id.
    /// </summary>
    static void SetMemberClosure(nint L, string name, nint entry, int type)
    {
        lua_createtable(L, 0, 8);
        lua_pushinteger(L, type);
        lua_pushcclosure(L, entry, 2);
        SetField(L, name);
    }

    /// <summary>Pops the top value into a field of the table below it, without metamethods.</summary>
    static void SetField(nint L, string name)
    {
        // The name lands above the value, but lua_rawset wants the key below it: table, value,
        // name is rotated to table, name, value.
        PushText(L, name);
        lua_rotate(L, -2, 1);
        lua_rawset(L, -3);
    }

    /// <summary>
    /// Frees a place; a place that is already empty is left alone, so it can't enter freePlaces
    /// twice.
    /// </summary>
    void Forget(int place)
    {
        if (objects[place] is not { } value) return;
        // The object may have moved on. If it was at place 3 and was pushed again as place 4 after
        // its first userdata died, forgetting 3 must keep the entry that says 4.
        if (places.TryGetValue(new(value), out var now) && now == place) places.Remove(new(value));
        objects[place] = null;
        freePlaces.Push(place);
    }

    /// <summary>A dictionary key with reference equality. It is faster than a custom comparer.</summary>
    readonly record struct Identity(object Value)
    {
        /// <summary>
        /// Equality and hash both ignore the object's own overrides: two equal strings that are
        /// separate objects get separate places, and an object whose contents change is still
        /// found.
        /// </summary>
        public bool Equals(Identity other) => ReferenceEquals(Value, other.Value);

        public override int GetHashCode() => RuntimeHelpers.GetHashCode(Value);
    }
}
