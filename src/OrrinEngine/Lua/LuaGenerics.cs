/*
 * Handles calls in which a script passes classes ahead of the ordinary arguments. Call reads the
 * classes from the stack, closes the matching methods over them, gets a stub from
 * LuaCompiler.Group, removes the classes and runs the stub on what is left. The stubs are kept, so
 * a repeated call with the same classes skips reflection. MakeClass closes a generic type in a
 * similar way.
 */
using System.Reflection;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>Generic methods: scripts give the classes first, then the arguments, <c>object:AddComponent(CS.Radar)</c>.</summary>
sealed class LuaGenerics(MethodInfo[] methods, LuaStub? plain, Type self, int first)
{
    readonly Dictionary<UInt128, LuaStub> made = [];

    /// <summary>The stack index of the first type argument, after the receiver.</summary>
    readonly int start = first + (methods[0].IsStatic && !methods[0].IsDefined(typeof(System.Runtime.CompilerServices.ExtensionAttribute)) ? 0 : 1);

    /// <summary>Closes a generic type: <c>List(CS.System.Int32)</c>.</summary>
    public static int MakeClass(nint L)
    {
        var open = LuaEnv.ClassAt(L, 1)!;
        var types = TypesAt(L, 2);
        if (types.Length != open.GetGenericArguments().Length) throw new ArgumentException($"{open.Name} takes {open.GetGenericArguments().Length} classes.");
        LuaEnv.Of(L).PushClass(L, open.MakeGenericType(types));
        return 1;
    }

    public int Call(nint L)
    {
        UInt128 key = 0;
        var count = 0;
        while (LuaEnv.ClassAt(L, start + count) is { } type)
        {
            // A class takes 24 bits, and the + 1 keeps an id of 0 from vanishing: ids 4 and 7 give
            // (5 << 24) + 8.
            key = (key << 24) + (UInt128)LuaTypes.IdOf(type) + 1;
            count++;
        }

        if (count == 0) return (plain ?? throw new ArgumentException($"{self.Name}.{methods[0].Name} takes the classes it is to work with first."))(L);
        if (!made.TryGetValue(key, out var stub))
        {
            var types = TypesAt(L, start);
            var closed = methods.Where(m => m.GetGenericArguments().Length == types.Length).Select(m => m.MakeGenericMethod(types)).ToArray();
            // No overload takes this many classes, so they count as ordinary arguments of the
            // plain method and stay on the stack.
            if (closed.Length == 0 && plain != null) return plain(L);
            made[key] = stub = LuaCompiler.Group(closed, self, first);
        }

        // With start 2 and one class, [object, class, 5] becomes [object, 5, class], and the pop
        // leaves the arguments where the stub expects them.
        lua_rotate(L, start, -count);
        Pop(L, count);
        return stub(L);
    }

    static Type[] TypesAt(nint L, int index)
    {
        var types = new List<Type>();
        while (LuaEnv.ClassAt(L, index + types.Count) is { } type) types.Add(type);
        return [.. types];
    }
}
