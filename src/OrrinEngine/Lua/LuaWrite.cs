using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>Converts C# values to Lua values and pushes them.</summary>
[KeptState("A cache of what reflection or the compiler found.")]
static unsafe class LuaWrite
{
    static readonly Dictionary<Type, Boxer> boxers = [];

    /// <summary>The method of this class that pushes a type: (state, value).</summary>
    public static MethodInfo MethodFor(Type type)
    {
        if (type == typeof(double)) return Method(nameof(Double));
        if (type == typeof(float)) return Method(nameof(Single));
        if (type == typeof(bool)) return Method(nameof(Boolean));
        if (type == typeof(string)) return Method(nameof(String));
        if (type.IsPrimitive || type.IsEnum) return Method(nameof(Whole), type);
        if (Nullable.GetUnderlyingType(type) is { } value) return Method(nameof(Optional), value);
        if (LuaTypes.IsInline(type)) return Method(nameof(Struct), type);
        var canBeValue = type.IsValueType || type.IsAssignableFrom(typeof(ValueType)) || type.IsInterface || type.IsAssignableTo(typeof(Type));
        return canBeValue ? Method(nameof(Object), type) : Method(nameof(Reference));
    }

    public static Expression Expression(Expression L, Expression value) => System.Linq.Expressions.Expression.Call(MethodFor(value.Type), L, value);

    public static void Double(nint L, double value) => lua_pushnumber(L, value);

    public static void Single(nint L, float value) => lua_pushnumber(L, value);

    public static void Boolean(nint L, bool value) => lua_pushboolean(L, value ? 1 : 0);

    public static void Whole<T>(nint L, T value) where T : struct => lua_pushinteger(L, ToInt64(value));

    public static void String(nint L, string? value)
    {
        if (value == null) lua_pushnil(L);
        else PushText(L, value);
    }

    public static void Optional<T>(nint L, T? value) where T : struct
    {
        if (value is { } there) LuaWrite<T>.Write(L, there);
        else lua_pushnil(L);
    }

    public static void Struct<T>(nint L, T value)
    {
        var memory = (int*)lua_newuserdatauv(L, (nuint)(2 * sizeof(int) + Unsafe.SizeOf<T>()), 0);
        memory[0] = LuaEnv.StructTag;
        memory[1] = LuaStruct<T>.Id;
        Unsafe.WriteUnaligned(memory + 2, value);
        LuaEnv.Of(L).PushStructMetatable(L, LuaStruct<T>.Id, typeof(T));
        lua_setmetatable(L, -2);
    }

    /// <summary>Overwrites the struct stored in a userdata.</summary>
    public static void Replace<T>(nint L, int index, T value) => Unsafe.WriteUnaligned((int*)lua_touserdata(L, index) + 2, value);

    public static void Reference(nint L, object? value)
    {
        if (value == null) lua_pushnil(L);
        else LuaEnv.Of(L).PushObject(L, value);
    }

    public static void Object<T>(nint L, T? value) => Any(L, value);

    /// <summary>Pushes a value by its run-time type.</summary>
    public static void Any(nint L, object? value)
    {
        switch (value)
        {
            case null: lua_pushnil(L); break;
            case string text: PushText(L, text); break;
            case Type type: LuaEnv.Of(L).PushClass(L, type); break;
            case ValueType: BoxerOf(value.GetType()).Write(L, value); break;
            default: LuaEnv.Of(L).PushObject(L, value); break;
        }
    }

    public static Boxer BoxerOf(Type type)
    {
        if (boxers.TryGetValue(type, out var boxer)) return boxer;
        return boxers[type] = (Boxer)Activator.CreateInstance(typeof(Boxer<>).MakeGenericType(type))!;
    }

    static long ToInt64<T>(T value) where T : struct => Unsafe.SizeOf<T>() switch
    {
        1 => typeof(T) == typeof(sbyte) ? Unsafe.As<T, sbyte>(ref value) : Unsafe.As<T, byte>(ref value),
        2 => typeof(T) == typeof(short) ? Unsafe.As<T, short>(ref value) : Unsafe.As<T, ushort>(ref value),
        4 => typeof(T) == typeof(uint) ? Unsafe.As<T, uint>(ref value) : Unsafe.As<T, int>(ref value),
        _ => Unsafe.As<T, long>(ref value),
    };

    static MethodInfo Method(string name, params Type[] types)
    {
        var method = typeof(LuaWrite).GetMethod(name)!;
        return types.Length == 0 ? method : method.MakeGenericMethod(types);
    }

    /// <summary>Reads and pushes boxed values of one type.</summary>
    public abstract class Boxer
    {
        public abstract void Write(nint L, object value);

        public abstract object? Box(nint L, int index);
    }

    sealed class Boxer<T> : Boxer where T : struct
    {
        static readonly bool isPlain = typeof(T).IsPrimitive || typeof(T).IsEnum || LuaStruct<T>.IsInline;

        public override void Write(nint L, object value)
        {
            if (isPlain) LuaWrite<T>.Write(L, (T)value);
            else LuaEnv.Of(L).PushObject(L, value);
        }

        public override object? Box(nint L, int index) => LuaRead<T>.Read(L, index);
    }
}
