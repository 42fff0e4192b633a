/*
 * Rates how well the Lua values of a call suit one C# parameter type, so that overloads can be
 * compared. The constructor turns the type into two sets of kinds once; after that Score needs
 * only bit tests on a kind such as KindAt reads from the stack. A C# object that the bits don't
 * settle goes to IsInstance, closed over the type and held as a delegate.
 */
using System.Collections;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>Scores how well a Lua value matches a parameter type, for overload resolution.</summary>
sealed unsafe class LuaFit
{
    const LuaKind Integers = LuaKind.Int32 | LuaKind.Int64;
    const LuaKind Fractions = LuaKind.WholeNumber | LuaKind.Number;

    public const int Best = 2;

    readonly LuaKind exact; // as it is
    readonly LuaKind possible; // after a conversion
    readonly Func<nint, int, bool>? isInstance;

    public LuaFit(Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } value)
        {
            possible = LuaKind.Nil;
            type = value;
        }
        else if (!type.IsValueType)
        {
            possible = LuaKind.Nil;
        }

        // An object parameter takes each kind but none exactly, so it scores 1 even for a C#
        // object and ranks below an exact match.
        if (type == typeof(object)) possible = (LuaKind)~0;
        else if (type == typeof(bool)) exact = LuaKind.Boolean;
        else if (type == typeof(string)) exact = LuaKind.Text;
        else if (type == typeof(double) || type == typeof(float)) (exact, possible) = (Fractions, possible | Integers);
        else if (type == typeof(long) || type == typeof(ulong)) (exact, possible) = (Integers, possible | LuaKind.WholeNumber);
        else if (type.IsPrimitive || type.IsEnum) (exact, possible) = (LuaKind.Int32, possible | LuaKind.WholeNumber);
        else
        {
            if (type == typeof(LuaTable)) exact = LuaKind.Table;
            else if (type.IsSubclassOf(typeof(Delegate)) || type == typeof(LuaFunction) || type == typeof(IEnumerator)) exact = LuaKind.Function;
            else if (type == typeof(Type) || TakesTable(type)) possible |= LuaKind.Table;
            // GetMethod with only a name finds public methods, so IsInstance has to stay public.
            isInstance = typeof(LuaFit).GetMethod(nameof(IsInstance))!.MakeGenericMethod(type).CreateDelegate<Func<nint, int, bool>>();
        }
    }

    /// <summary>0 for no match, 1 for a match after conversion, 2 for an exact match.</summary>
    public int Score(nint L, int index, LuaKind kind)
    {
        if ((exact & kind) != 0) return Best;
        if ((possible & kind) != 0) return 1;
        return kind == LuaKind.Object && isInstance != null && isInstance(L, index) ? Best : 0;
    }

    public static LuaKind KindAt(nint L, int index)
    {
        switch (lua_type(L, index))
        {
            case LuaType.Boolean: return LuaKind.Boolean;
            case LuaType.Text: return LuaKind.Text;
            case LuaType.Table: return LuaKind.Table;
            case LuaType.Function: return LuaKind.Function;
            case LuaType.Object: return LuaKind.Object;
            // 2147483647 survives the cast and is Int32; 2147483648 wraps to -2147483648, differs,
            // and is Int64.
            case LuaType.Number when lua_isinteger(L, index) != 0: return lua_tointegerx(L, index) == (int)lua_tointegerx(L, index) ? LuaKind.Int32 : LuaKind.Int64;
            // 3.0 is a WholeNumber and 3.5 a Number. Infinity % 1 is NaN, so infinity is a Number
            // too.
            case LuaType.Number: return lua_tonumberx(L, index, null) % 1 == 0 ? LuaKind.WholeNumber : LuaKind.Number;
            default: return LuaKind.Nil;
        }
    }

    public static bool IsInstance<T>(nint L, int index)
    {
        var memory = (int*)lua_touserdata(L, index);
        // The first int tells structs from references. A struct must have exactly the id of T,
        // while a reference is looked up in the environment and may be of a derived class.
        return memory[0] == LuaEnv.StructTag ? memory[1] == LuaStruct<T>.Id : memory[0] == LuaEnv.ReferenceTag && LuaEnv.Of(L).ObjectAt(memory[1]) is T;
    }

    /// <summary>
    /// A table suits whatever a List or Dictionary with the same type arguments can be assigned to:
    /// IEnumerable of int does, HashSet of int does not.
    /// </summary>
    static bool TakesTable(Type type) => type.IsArray || type.IsGenericType && type.GetGenericArguments() switch
    {
        [var item] => type.IsAssignableFrom(typeof(List<>).MakeGenericType(item)),
        [var key, var value] => type.IsAssignableFrom(typeof(Dictionary<,>).MakeGenericType(key, value)),
        _ => false,
    };
}
