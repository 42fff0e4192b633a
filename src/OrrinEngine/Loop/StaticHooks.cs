using System.Collections.Concurrent;
using System.Reflection;

namespace OrrinEngine;

/// <summary>Finds static methods by their attribute in all assemblies that use the engine.</summary>
[KeptState("A cache of what reflection or the compiler found.")]
static class StaticHooks
{
    static readonly ConcurrentDictionary<(Assembly, Type), Lazy<Action[]>> known = new();

    /// <summary>Searches for the hooks of start-up on another thread. Call it before something that keeps the main thread waiting.</summary>
    public static void FindAhead() => Task.Run(() =>
    {
        foreach (var attribute in (Type[])[typeof(ResetStateAttribute), typeof(RunBeforeFirstSceneAttribute), typeof(RunAfterFirstSceneAttribute)])
            foreach (var assembly in EngineAssemblies.All)
                _ = Find(assembly, attribute).Value;
    });

    public static void Run<TAttribute>() where TAttribute : Attribute
    {
        foreach (var assembly in EngineAssemblies.All)
            foreach (var hook in Find(assembly, typeof(TAttribute)).Value)
                Callback.Run(hook);
    }

    static Lazy<Action[]> Find(Assembly assembly, Type attribute) =>
        known.GetOrAdd((assembly, attribute), static place => new Lazy<Action[]>(() => Read(place.Item1, place.Item2)));

    static Action[] Read(Assembly assembly, Type attribute) => assembly.GetTypes()
        .Where(type => !type.ContainsGenericParameters)
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .Where(method => method.IsDefined(attribute))
        .Select(method => method.CreateDelegate<Action>())
        .ToArray();
}
