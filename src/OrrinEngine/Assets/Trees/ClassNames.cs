namespace OrrinEngine;

/// <summary>The classes that files name in "is".</summary>
[KeptState("A cache of what reflection or the compiler found.")]
static class ClassNames
{
    static readonly Dictionary<string, List<Type>> known = [];
    static int assembliesSeen;

    /// <summary>Finds a class by its short name that can be assigned to the expected type. Throws when none or more than one fits.</summary>
    public static Type Find(string name, Type expected)
    {
        Collect();
        var dot = name.LastIndexOf('.');
        var fitting = known.GetValueOrDefault(name[(dot + 1)..], [])
            .FindAll(type => expected.IsAssignableFrom(type) && (dot < 0 || type.FullName == name));
        return fitting.Count switch
        {
            1 => fitting[0],
            0 => throw new FormatException($"There is no class \"{name}\" that is a {expected.Name}."),
            _ => throw new FormatException($"\"{name}\" may be {string.Join(" or ", fitting.Select(type => type.FullName))}: write which."),
        };
    }

    static void Collect()
    {
        var assemblies = EngineAssemblies.All;
        for (; assembliesSeen < assemblies.Count; assembliesSeen++)
            foreach (var type in assemblies[assembliesSeen].GetTypes())
                if (type is { IsAbstract: false, IsClass: true, ContainsGenericParameters: false })
                    Add(type);
    }

    static void Add(Type type)
    {
        if (!known.TryGetValue(type.Name, out var sameName)) known[type.Name] = sameName = [];
        sameName.Add(type);
    }
}
