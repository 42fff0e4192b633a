using System.Globalization;
using System.Reflection;

namespace OrrinEngine;

/// <summary>Replaces C# methods with Lua functions at run time, and restores them.</summary>
public static class LuaPatches
{
    static readonly HashSet<FieldInfo> filled = [];

    /// <summary>
    /// Replaces a method with a Lua function, which gets the object as its first argument. A constructor's patch runs after the constructor. A null
    /// function restores the method.
    /// </summary>
    /// <param name="method">"Fire" for all methods of that name, "Fire(Int32,String)" for one of them, ".ctor" for constructors.</param>
    public static void Set(Type type, string method, LuaFunction? function)
    {
        var hooks = HooksOf(type).Where(hook => hook.Name == method || hook.Name.StartsWith(method + "(", StringComparison.Ordinal)).ToList();
        if (hooks.Count == 0 || IsHidden(type, method)) throw new MissingMethodException($"{type.Name} has no method \"{method}\" that can be replaced.");
        foreach (var hook in hooks)
        {
            hook.SetValue(null, function?.As(hook.FieldType));
            if (function == null) filled.Remove(hook);
            else filled.Add(hook);
        }
    }

    /// <summary>Restores all patched methods.</summary>
    [ResetState]
    public static void Clear()
    {
        foreach (var hook in filled) hook.SetValue(null, null);
        filled.Clear();
    }

    /// <summary>Converts a patch's result for a generic method. Only woven code calls this.</summary>
    public static T? FromObject<T>(object? value) => value switch
    {
        null => default,
        T fitting => fitting,
        _ when typeof(T).IsEnum => (T)Enum.ToObject(typeof(T), value),
        _ => (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture),
    };

    /// <summary>A patch sees the arguments and decides the result, so a method that is hidden from scripts can't be patched.</summary>
    static bool IsHidden(Type type, string method) => LuaAccess.IsHidden(type) ||
        type.GetMember(method.Split('(')[0], BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance).Any(LuaAccess.IsHidden);

    /// <summary>The hook fields that the weaver generated, one for each method.</summary>
    static FieldInfo[] HooksOf(Type type) =>
        type.Assembly.GetType("<LuaPatch>" + type.FullName!.Replace('.', ':').Replace("+", "\\+"))?.GetFields(BindingFlags.Static | BindingFlags.NonPublic) ?? [];
}
