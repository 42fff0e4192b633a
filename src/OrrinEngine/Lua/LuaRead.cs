/*
 * Turns values on the Lua stack into C# values of a wanted type. MethodFor maps a type to its
 * reader once, and Expression puts a direct call to that reader into an expression tree. Readers
 * of tables copy the content into a new collection and read each item through LuaRead<T>, so
 * nested tables work too. Values without a special reader go through Object, which unwraps
 * references and otherwise falls back to Any. Helpers that push a copy pop it again before they
 * return.
 */
using System.Collections;
using System.Linq.Expressions;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>Converts Lua values to C# values. A mismatch throws an exception that names the argument.</summary>
static unsafe class LuaRead
{
    static readonly string?[] recentTexts = new string?[1024];

    /// <summary>The method of this class that reads a type from the stack: (state, index) → value.</summary>
    public static MethodInfo MethodFor(Type type)
    {
        // Exact types come first because the general rules below would treat some of them
        // differently. As a primitive, ulong would reach Whole, whose checked conversion rejects
        // negative numbers, and byte[] would reach Array, which takes no text.
        var name = type switch
        {
            _ when type == typeof(double) => nameof(Double),
            _ when type == typeof(float) => nameof(Single),
            _ when type == typeof(bool) => nameof(Boolean),
            _ when type == typeof(string) => nameof(String),
            _ when type == typeof(object) => nameof(Any),
            _ when type == typeof(int) => nameof(Int32),
            _ when type == typeof(long) => nameof(Int64),
            _ when type == typeof(ulong) => nameof(UInt64),
            _ when type == typeof(char) => nameof(Character),
            _ when type == typeof(byte[]) => nameof(Bytes),
            _ when type == typeof(Type) => nameof(Class),
            _ when type == typeof(IEnumerator) => nameof(Steps),
            _ => null,
        };
        if (name != null) return Method(name);
        if (type.IsEnum) return Method(nameof(Enum), type);
        if (type.IsPrimitive) return Method(nameof(Whole), type);
        // Optional gets the underlying type, int for int?, because its type parameter must be a
        // non-nullable struct.
        if (Nullable.GetUnderlyingType(type) is { } value) return Method(nameof(Optional), value);
        if (LuaTypes.IsInline(type)) return Method(nameof(Struct), type);
        if (type.IsArray) return Method(nameof(Array), type.GetElementType()!);
        if (type.IsSubclassOf(typeof(Delegate))) return Method(nameof(Function), type);
        if (!type.IsGenericType) return Method(nameof(Object), type);

        var arguments = type.GetGenericArguments();
        // This asks whether a List<T> can be passed, so IEnumerable<T> and IReadOnlyList<T> also
        // accept a table. HashSet<T> does not qualify and goes to Object.
        if (arguments.Length == 1 && type.IsAssignableFrom(typeof(List<>).MakeGenericType(arguments))) return Method(nameof(List), type, arguments[0]);
        if (arguments.Length == 2 && type.IsAssignableFrom(typeof(Dictionary<,>).MakeGenericType(arguments))) return Method(nameof(Map), type, arguments[0], arguments[1]);
        return Method(nameof(Object), type);
    }

    public static Expression Expression(Expression L, Type type, Expression index) => System.Linq.Expressions.Expression.Call(MethodFor(type), L, index);

    /// <summary>
    /// NoInlining is a requirement here, not tuning: the native calls inside skip the GC
    /// transition, and LuaNative allows that in a method called by Lua only within a try block or a
    /// method that is not inlined.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static double Double(nint L, int index)
    {
        // A failed conversion also returns 0, so only ok tells it from a real 0. Lua converts
        // numeric text as well: "12" gives 12.
        int ok;
        var value = lua_tonumberx(L, index, &ok);
        return ok != 0 ? value : throw Unsuited(L, index, typeof(double));
    }

    public static float Single(nint L, int index) => (float)Double(L, index);

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static long Int64(nint L, int index)
    {
        // Lua accepts a float only if it has an exact integer value: 3.0 gives 3, while 3.5 leaves
        // ok at 0 and throws.
        int ok;
        var value = lua_tointegerx(L, index, &ok);
        return ok != 0 ? value : throw Unsuited(L, index, typeof(long));
    }

    /// <summary>
    /// Out of range throws an OverflowException instead of wrapping: 2147483648 does not become
    /// negative.
    /// </summary>
    public static int Int32(nint L, int index) => checked((int)Int64(L, index));

    /// <summary>Reads a 64-bit unsigned integer. Lua has no unsigned integers, so large values are negative there.</summary>
    public static ulong UInt64(nint L, int index) => (ulong)Int64(L, index);

    /// <summary>
    /// Serves the smaller integer types. CreateChecked throws when the value does not fit, such as
    /// 300 for a byte.
    /// </summary>
    public static T Whole<T>(nint L, int index) where T : INumberBase<T> => T.CreateChecked(Int64(L, index));

    /// <summary>
    /// Text of one UTF-16 unit is the character itself, so "7" gives '7'. Anything else is read as
    /// a character code from 0 to 65535, so 65 gives 'A'.
    /// </summary>
    public static char Character(nint L, int index) =>
        lua_type(L, index) == LuaType.Text && String(L, index) is [var only] ? only : (char)Whole<ushort>(L, index);

    public static T Enum<T>(nint L, int index) where T : struct, Enum
    {
        // C# has no direct cast from long to a generic enum, so the enum is read from the first
        // bytes of the long, the low ones on a little-endian machine. Whether the enum defines the
        // value is not checked.
        var value = Int64(L, index);
        return Unsafe.As<long, T>(ref value);
    }

    /// <summary>
    /// Follows Lua's idea of truth and does not throw: nil, false and a missing argument are false,
    /// while 0 and empty text are true.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static bool Boolean(nint L, int index) => lua_toboolean(L, index) != 0;

    public static string? String(nint L, int index)
    {
        switch (lua_type(L, index))
        {
            case LuaType.None or LuaType.Nil: return null;
            case LuaType.Text: return Known(BytesAt(L, index));
            case LuaType.Number:
                // The conversion happens in place and would change a table's key, so it works on a copy.
                lua_pushvalue(L, index);
                // The bytes belong to the copy on the stack, so the string must be made before
                // Pop.
                var text = Known(BytesAt(L, -1));
                Pop(L);
                return text;
            default: throw Unsuited(L, index, typeof(string));
        }
    }

    /// <summary>Scripts pass the same short strings repeatedly. A small cache of recent ones avoids allocating them again.</summary>
    static string Known(ReadOnlySpan<byte> bytes)
    {
        // Long strings bypass the cache, which limits both the hashing work and the memory that
        // the cache keeps alive.
        if (bytes.Length is 0 or > 32) return Encoding.UTF8.GetString(bytes);
        var hash = 2166136261u;
        foreach (var letter in bytes) hash = (hash ^ letter) * 16777619;
        // The index uses only the low ten bits of the hash, so the high half is mixed into them.
        hash ^= hash >> 16;

        // Two places for each string: two names that are used in every frame may meet in one.
        ref var first = ref recentTexts[hash % recentTexts.Length];
        // Ascii.Equals returns false for bytes outside ASCII, so such text does not hit the cache
        // and is decoded each time.
        if (first != null && Ascii.Equals(bytes, first)) return first;
        // Flipping the lowest bit gives the neighbor: the second place for 6 is 7, and the
        // reverse.
        ref var second = ref recentTexts[(hash ^ 1) % recentTexts.Length];
        if (second != null && Ascii.Equals(bytes, second)) return second;
        // The newest string takes the first place and moves the previous one to the second, whose
        // old content is dropped.
        second = first;
        return first = Encoding.UTF8.GetString(bytes);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static T Struct<T>(nint L, int index)
    {
        // A struct can't be null, so nil is a mismatch here. Optional handles nil before it calls
        // a reader.
        if (lua_type(L, index) != LuaType.Object) throw Unsuited(L, index, typeof(T));
        var memory = (int*)lua_touserdata(L, index);
        // The block holds two ints, tag and type id, and then the struct's bytes. Both must match
        // exactly, or the bytes of another type would be read as T.
        if (memory[0] != LuaEnv.StructTag || memory[1] != LuaStruct<T>.Id) throw Unsuited(L, index, typeof(T));
        // Adding 2 to an int pointer skips 8 bytes. That address may not meet T's alignment, hence
        // the unaligned read.
        return Unsafe.ReadUnaligned<T>(memory + 2);
    }

    /// <summary>
    /// The comparison covers a missing argument as well as nil, because None sorts below Nil.
    /// </summary>
    public static T? Optional<T>(nint L, int index) where T : struct => lua_type(L, index) <= LuaType.Nil ? null : LuaRead<T>.Read(L, index);

    public static T? Object<T>(nint L, int index)
    {
        if (lua_type(L, index) == LuaType.Object)
        {
            var memory = (int*)lua_touserdata(L, index);
            // Short way for the common case: the block holds the object's number in the
            // environment. A reference to another type falls through to the switch, which reports
            // it.
            if (memory[0] == LuaEnv.ReferenceTag && LuaEnv.Of(L).ObjectAt(memory[1]) is T found) return found;
        }

        // Any supplies what is not a reference, such as a boxed struct or a string for an
        // interface parameter. Nil passes only where T can be null.
        return Any(L, index) switch
        {
            null when default(T) is null => default,
            T value => value,
            _ => throw Unsuited(L, index, typeof(T)),
        };
    }

    /// <summary>Reads every value above a stack slot, such as the results of a call.</summary>
    public static object?[] AllAbove(nint L, int slot)
    {
        // Many results can fill the stack, and reading a value may push a copy, so this reserves
        // room first.
        lua_checkstack(L, 10);
        // With slot = 3 and a top of 5, there are two values, at 4 and 5.
        var values = new object?[lua_gettop(L) - slot];
        for (var i = 0; i < values.Length; i++) values[i] = Any(L, slot + 1 + i);
        return values;
    }

    /// <summary>Reads any value. Numbers become long or double, tables and functions become references.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static object? Any(nint L, int index) => lua_type(L, index) switch
    {
        LuaType.Boolean => lua_toboolean(L, index) != 0,
        LuaType.Number when lua_isinteger(L, index) != 0 => lua_tointegerx(L, index),
        LuaType.Number => lua_tonumberx(L, index, null),
        LuaType.Text => String(L, index),
        LuaType.Table => LuaEnv.Of(L).HoldTable(L, index),
        LuaType.Function => LuaEnv.Of(L).HoldFunction(L, index),
        LuaType.Object => FromObject(L, index),
        _ => null,
    };

    static object? FromObject(nint L, int index)
    {
        var memory = (int*)lua_touserdata(L, index);
        // The first int tells how to use the second: as an object's number or as a struct's type
        // id. A userdata with any other tag reads as null.
        return memory[0] switch
        {
            LuaEnv.ReferenceTag => LuaEnv.Of(L).ObjectAt(memory[1]),
            LuaEnv.StructTag => LuaWrite.BoxerOf(LuaTypes.ById(memory[1])).Box(L, index),
            _ => null,
        };
    }

    public static Type? Class(nint L, int index) => LuaEnv.ClassAt(L, index) ?? Object<Type>(L, index);

    /// <summary>
    /// A Lua function is wrapped as a delegate of type T. Nil and C# delegates take the Object
    /// path.
    /// </summary>
    public static T? Function<T>(nint L, int index) where T : Delegate =>
        lua_type(L, index) == LuaType.Function ? LuaEnv.Of(L).HoldFunction(L, index).As<T>() : Object<T>(L, index);

    public static IEnumerator? Steps(nint L, int index) =>
        lua_type(L, index) == LuaType.Function ? LuaEnv.Of(L).HoldFunction(L, index).AsSteps() : Object<IEnumerator>(L, index);

    /// <summary>
    /// Text is copied byte for byte without decoding, so binary data survives. The copy is needed
    /// because the span points into Lua's memory.
    /// </summary>
    public static byte[]? Bytes(nint L, int index) => lua_type(L, index) == LuaType.Text ? BytesAt(L, index).ToArray() : Array<byte>(L, index);

    public static T[]? Array<T>(nint L, int index) => IsPlainTable(L, index) ? [.. Items<T>(L, index)] : Object<T[]>(L, index);

    /// <summary>
    /// The compiler can't relate List&lt;T&gt; to TList, so the cast goes through object. It holds
    /// because MethodFor picks this reader only when TList accepts a List&lt;T&gt;.
    /// </summary>
    public static TList? List<TList, T>(nint L, int index) => IsPlainTable(L, index) ? (TList)(object)Items<T>(L, index) : Object<TList>(L, index);

    /// <summary>Reads a params array from the remaining arguments, or from a single table or array.</summary>
    public static T[] Rest<T>(nint L, int index)
    {
        var count = lua_gettop(L) - index + 1;
        // A single T[] is passed on as the same array, not copied, so the method sees and changes
        // the caller's array.
        if (count == 1 && (IsPlainTable(L, index) || Any(L, index) is T[])) return Array<T>(L, index)!;
        // The count is negative when optional arguments before the params array are left out: a
        // top of 1 and an index of 3 give -1, and so an empty array.
        var rest = new T[Math.Max(count, 0)];
        for (var i = 0; i < rest.Length; i++) rest[i] = LuaRead<T>.Read(L, index + i)!;
        return rest;
    }

    public static TMap? Map<TMap, TKey, TValue>(nint L, int index) where TKey : notnull
    {
        if (!IsPlainTable(L, index)) return Object<TMap>(L, index);
        var map = new Dictionary<TKey, TValue>();
        // The copy puts the table at a known place. A nested table is read with index -1, which
        // would mean another value after the next push.
        lua_pushvalue(L, index);
        lua_pushnil(L);
        while (lua_next(L, -2) != 0)
        {
            // lua_next leaves the key at -2 and the value at -1. Assigning by key lets a later
            // duplicate win: with string keys, 1 and "1" both become "1".
            map[LuaRead<TKey>.Read(L, -2)!] = LuaRead<TValue>.Read(L, -1)!;
            // Removes only the value, because lua_next needs the key to find the next entry.
            Pop(L);
        }

        // At the end lua_next has already removed the last key, so only the table copy is left.
        Pop(L);
        return (TMap)(object)map;
    }

    static bool IsPlainTable(nint L, int index) => lua_type(L, index) == LuaType.Table;

    static List<T> Items<T>(nint L, int index)
    {
        // The raw length ignores a __len metamethod. Only items 1 to count are read, so named
        // fields are left out, and Lua's item 1 lands at index 0.
        var count = (int)lua_rawlen(L, index);
        var items = new List<T>(count);
        lua_pushvalue(L, index);
        for (var i = 1; i <= count; i++)
        {
            lua_rawgeti(L, -1, i);
            items.Add(LuaRead<T>.Read(L, -1)!);
            Pop(L);
        }

        Pop(L);
        return items;
    }

    /// <summary>
    /// Returns the exception so that callers can throw it inside an expression. A negative index
    /// belongs to an item inside a table, so the message says "value" instead of a number. A
    /// typical text is "argument 2: Double expected, got nil".
    /// </summary>
    static ArgumentException Unsuited(nint L, int index, Type wanted)
    {
        var place = index > 0 ? $"argument {index}" : "value";
        var found = lua_type(L, index);
        var what = found == LuaType.Object ? Any(L, index)?.GetType().Name : found.ToString().ToLowerInvariant();
        return new ArgumentException($"{place}: {wanted.Name} expected, got {what}");
    }

    static MethodInfo Method(string name, params Type[] types)
    {
        // GetMethod looks up public methods by name alone, so each reader named in MethodFor must
        // stay public and have no overloads.
        var method = typeof(LuaRead).GetMethod(name)!;
        return types.Length == 0 ? method : method.MakeGenericMethod(types);
    }
}
