namespace OrrinEngine;

/// <summary>The C# classes that scripts find under <c>CS</c>, by namespace and name.</summary>
[NotForScripts]
public sealed class LuaClasses
{
    readonly Dictionary<string, Type> classes = [];
    readonly HashSet<string> namespaces = [];

    public LuaClasses(params IEnumerable<Type> types)
    {
        // Scripts name these when they choose what a generic class or method is made of.
        Add(typeof(bool), typeof(byte), typeof(char), typeof(int), typeof(long), typeof(float), typeof(double), typeof(string), typeof(object));
        Add(types);
    }

    /// <summary>Exports types. A generic type is exported as its open definition: <c>CS.System.Collections.Generic.List(CS.System.Int32)</c> closes it.</summary>
    /// <remarks>If types share a name, the one with the fewest type parameters gets it. Generic ones also get their arity as a suffix: <c>Messenger_2</c>.</remarks>
    public void Add(params IEnumerable<Type> types)
    {
        foreach (var type in types.Where(type => !LuaAccess.IsHidden(type)))
        {
            var open = type.IsGenericType ? type.GetGenericTypeDefinition() : type;
            var own = NameOf(open);
            if (open.IsGenericType) classes[$"{own}_{Arity(open)}"] = open;
            if (Find(own) is not { } other || Arity(open) < Arity(other)) classes[own] = open;
            for (var name = open.Namespace ?? ""; name != ""; name = name[..Math.Max(0, name.LastIndexOf('.'))]) namespaces.Add(name);
        }
    }

    /// <summary>Hides a member from all scripts, or one overload when the full names of its parameter types are given. Call it before any script runs.</summary>
    public static void Hide(string type, string member, params IReadOnlyCollection<string> parameters) => LuaMembers.Hide(type, member, parameters);

    /// <summary>All types that scripts can access by name.</summary>
    public IEnumerable<Type> Types => classes.Values.Distinct();

    /// <summary>Checks a dotted path below <c>CS</c> up to its first static member. Returns the mistake, or null if scripts can use the path.</summary>
    public string? FindMistake(string path)
    {
        var known = "";
        Type? type = null;
        foreach (var name in path.Split('.', StringSplitOptions.RemoveEmptyEntries))
        {
            if (type?.GetNestedType(name) is { } nested)
            {
                type = nested;
                continue;
            }

            if (type != null) return LuaMembers.HasStatic(type, name) ? null : $"{type.Name} has no static member \"{name}\" for scripts.";
            known = known == "" ? name : $"{known}.{name}";
            type = Find(known);
            if (type == null && !IsNamespace(known)) return $"There is no class or namespace \"CS.{known}\" for scripts.";
        }

        return null;
    }

    internal Type? Find(string name) => classes.GetValueOrDefault(name);

    internal bool IsNamespace(string name) => namespaces.Contains(name);

    static int Arity(Type type) => type.GetGenericArguments().Length;

    static string NameOf(Type type)
    {
        var name = type.Name.Split('`')[0];
        return type.Namespace == null ? name : $"{type.Namespace}.{name}";
    }
}
