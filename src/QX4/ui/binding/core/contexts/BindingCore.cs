using System.Reflection;

namespace UIBinding;

/// <summary>Follows dotted paths from context to context. Names that don't exist give none.</summary>
static class BindingCore
{
    public const char PropertySeparator = '.';

    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
    const BindingFlags Open = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public;

    /// <summary>Converts the last name of a path to the requested kind of member.</summary>
    public delegate T? Converter<out T>(IContext node, string path);

    public static Property? FindProperty(IContext? context, string path, string? processedPath)
    {
        while (context != null)
        {
            if (!TrySplit(ref path, out var hop)) return context.FindProperty(path, processedPath);
            var type = context.GetType();
            context = Read((MemberInfo?)type.GetProperty(hop, Open) ?? type.GetField(hop, Open), context) as IContext;
            processedPath = null;
        }

        return null;
    }

    /// <summary>Follows a path through the context's properties and converts its last name.</summary>
    public static T? Find<T>(IContext? context, string path, Converter<T> converter)
    {
        while (context != null)
        {
            if (!TrySplit(ref path, out var hop)) return converter(context, path);
            context = Read(context.GetType().GetProperty(hop, Own), context) as IContext;
        }

        return default;
    }

    public static Action? NodeToAction(IContext? context, string path) => Bind<Action>(context, path);

    public static Func<bool>? NodeToFunc(IContext? context, string path) => Bind<Func<bool>>(context, path);

    public static Action<object[]>? NodeToParamsAction(IContext? context, string path) => Bind<Action<object[]>>(context, path);

    public static Collection? NodeToCollection(IContext? context, string path) =>
        Read(context?.GetType().GetProperty(path, Open), context) as Collection;

    /// <summary>Finds the field that stores a context's value, or else its property.</summary>
    public static MemberInfo? FindPropertyMember(Type type, string name, string? privateName) =>
        (MemberInfo?)type.GetField(string.IsNullOrEmpty(privateName) ? $"_private{name}Property" : privateName, Own) ?? type.GetProperty($"{name}Property", Own);

    public static object? Read(MemberInfo? member, object? owner) => member switch
    {
        FieldInfo field => field.GetValue(owner),
        PropertyInfo property => property.GetValue(owner),
        _ => null,
    };

    /// <summary>Creates a delegate for a method by name. Fails if it has overloads or another signature.</summary>
    static T? Bind<T>(IContext? context, string name) where T : Delegate
    {
        if (context?.GetType().GetMethod(name, Own | BindingFlags.Static) is not { } method) return null;
        return method.IsStatic ? method.CreateDelegate<T>() : method.CreateDelegate<T>(context);
    }

    static bool TrySplit(ref string path, out string hop)
    {
        hop = "";
        var dot = path.IndexOf(PropertySeparator);
        if (dot < 0) return false;
        (hop, path) = (path[..dot], path[(dot + 1)..]);
        return true;
    }
}
