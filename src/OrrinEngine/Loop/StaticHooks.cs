using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime.CompilerServices;

namespace OrrinEngine;

/// <summary>Finds static methods by their attribute in all assemblies that use the engine.</summary>
[KeptState("A cache of what reflection or the compiler found.")]
static class StaticHooks
{
    static readonly ConcurrentDictionary<(Assembly, Type), Lazy<Action[]>> known = new();

    /// <summary>
    /// Finds the hooks of start-up, compiles them and initialises their classes on another thread, while something else keeps the main thread waiting.
    /// Wait for it before <see cref="Engine.Start"/>: static constructors may not expect to run beside the game.
    /// </summary>
    public static Task PrepareAhead() => Task.Run(() =>
    {
        foreach (var attribute in (Type[])[typeof(ResetStateAttribute), typeof(RunBeforeFirstSceneAttribute), typeof(RunAfterFirstSceneAttribute)])
            foreach (var assembly in EngineAssemblies.All)
                foreach (var hook in Find(assembly, attribute).Value)
                    Prepare(hook.Method);
    });

    public static void Run<TAttribute>() where TAttribute : Attribute
    {
        foreach (var assembly in EngineAssemblies.All)
            foreach (var hook in Find(assembly, typeof(TAttribute)).Value)
                Callback.Run(hook);
    }

    static void Prepare(MethodInfo hook)
    {
        try
        {
            RuntimeHelpers.PrepareMethod(hook.MethodHandle);
            RuntimeHelpers.RunClassConstructor(hook.DeclaringType!.TypeHandle);
        }
        catch (Exception)
        {
            // It is thrown again, and logged, when the hook runs.
        }
    }

    static Lazy<Action[]> Find(Assembly assembly, Type attribute) =>
        known.GetOrAdd((assembly, attribute), static place => new Lazy<Action[]>(() => Read(place.Item1, place.Item2)));

    /// <summary>Reads the assembly's table of attributes: asking each method by reflection takes a hundred times as long.</summary>
    static unsafe Action[] Read(Assembly assembly, Type attribute)
    {
        if (!assembly.TryGetRawMetadata(out var start, out var length)) return [];
        var tables = new MetadataReader(start, length);
        var hooks = new List<Action>();
        foreach (var handle in tables.CustomAttributes)
        {
            var mark = tables.GetCustomAttribute(handle);
            if (mark.Parent.Kind != HandleKind.MethodDefinition || !tables.StringComparer.Equals(NameOfClass(tables, mark.Constructor), attribute.Name)) continue;
            var method = (MethodInfo)assembly.ManifestModule.ResolveMethod(MetadataTokens.GetToken(mark.Parent))!;
            if (!method.DeclaringType!.ContainsGenericParameters) hooks.Add(method.CreateDelegate<Action>());
        }

        return [.. hooks];
    }

    static StringHandle NameOfClass(MetadataReader tables, EntityHandle constructor)
    {
        var type = constructor.Kind == HandleKind.MethodDefinition
            ? tables.GetMethodDefinition((MethodDefinitionHandle)constructor).GetDeclaringType()
            : tables.GetMemberReference((MemberReferenceHandle)constructor).Parent;
        return type.Kind switch
        {
            HandleKind.TypeDefinition => tables.GetTypeDefinition((TypeDefinitionHandle)type).Name,
            HandleKind.TypeReference => tables.GetTypeReference((TypeReferenceHandle)type).Name,
            _ => default, // an attribute with type arguments
        };
    }
}
