using System.Reflection;

namespace OrrinEngine;

/// <summary>The engine's assembly and those built on it.</summary>
[KeptState("A cache of what reflection or the compiler found.")]
static class EngineAssemblies
{
    static readonly HashSet<Assembly> seen = [];
    static volatile Assembly[] all = [];
    static volatile int loads;
    static volatile int loadsSeen; // fewer than loads: there may be new ones

    static EngineAssemblies()
    {
        AppDomain.CurrentDomain.AssemblyLoad += (_, _) => Interlocked.Increment(ref loads);
        LoadThoseOfProgram();
        Interlocked.Increment(ref loads);
    }

    /// <summary>All assemblies that use the engine. Newly loaded ones are added at the end.</summary>
    public static IReadOnlyList<Assembly> All
    {
        get
        {
            if (loadsSeen == loads) return all;
            lock (seen)
            {
                var now = loads;
                if (loadsSeen == now) return all;
                all = [.. all, .. AppDomain.CurrentDomain.GetAssemblies().Where(assembly => seen.Add(assembly) && UsesEngine(assembly))];
                loadsSeen = now;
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
