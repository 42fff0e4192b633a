using System.Collections.Concurrent;
using System.Reflection;

namespace OrrinEngine;

/// <summary>Finds static methods by their attribute in all assemblies that use the engine.</summary>
[KeptState("A cache of what reflection or the compiler found.")]
static class StaticHooks
{
    static readonly ConcurrentDictionary<(Assembly, Type), Action[]> known = new();

    public static void Run<TAttribute>() where TAttribute : Attribute
    {
        foreach (var assembly in EngineAssemblies.All.ToArray())
            foreach (var hook in known.GetOrAdd((assembly, typeof(TAttribute)), Find))
                Callback.Run(hook);
    }

    static Action[] Find((Assembly Assembly, Type Attribute) place) => place.Assembly.GetTypes()
        .Where(type => !type.ContainsGenericParameters)
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .Where(method => method.IsDefined(place.Attribute))
        .Select(method => method.CreateDelegate<Action>())
        .ToArray();
}
