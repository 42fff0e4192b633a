using System.Reflection;

namespace OrrinEngine;

/// <summary>The engine's assembly and those built on it.</summary>
[KeptState("A cache of what reflection or the compiler found.")]
static class EngineAssemblies
{
    static readonly HashSet<Assembly> seen = [];
    static readonly List<Assembly> all = [];
    static volatile bool isStale;

    static EngineAssemblies()
    {
        AppDomain.CurrentDomain.AssemblyLoad += (_, _) => isStale = true;
        LoadThoseOfProgram();
        isStale = true;
    }

    /// <summary>All assemblies that use the engine. Newly loaded ones are added at the end.</summary>
    public static IReadOnlyList<Assembly> All
    {
        get
        {
            if (!isStale) return all;
            lock (all)
            {
                isStale = false;
                foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
                    if (seen.Add(assembly) && UsesEngine(assembly))
                        all.Add(assembly);

                return all;
            }
        }
    }

    /// <summary>Loads the program's assemblies. The runtime would load each at its first use, but their hooks and classes are needed earlier.</summary>
    static void LoadThoseOfProgram()
    {
        foreach (var name in Assembly.GetEntryAssembly()?.GetReferencedAssemblies() ?? []) Assembly.Load(name);
    }

    static bool UsesEngine(Assembly assembly)
    {
        var engine = typeof(EngineAssemblies).Assembly;
        return assembly == engine || assembly.GetReferencedAssemblies().Any(name => name.Name == engine.GetName().Name);
    }
}
