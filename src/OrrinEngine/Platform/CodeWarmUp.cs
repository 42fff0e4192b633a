using System.Reflection;
using System.Runtime.CompilerServices;

namespace OrrinEngine;

/// <summary>Compiles the program's methods on another thread. Else the frame that first calls one would wait for it.</summary>
static class CodeWarmUp
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    public static void Start()
    {
        foreach (var assembly in EngineAssemblies.All)
            new Thread(() => Compile(assembly)) { Name = "Warm-up", IsBackground = true }.Start();
    }

    /// <summary>Generic code is left out: nobody knows yet what for it will be wanted.</summary>
    static void Compile(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            foreach (var method in type.GetMembers(Own).OfType<MethodBase>())
                if (!method.ContainsGenericParameters && method.GetMethodBody() != null)
                    Compile(method.MethodHandle);
    }

    static void Compile(RuntimeMethodHandle method)
    {
        _ = method.GetFunctionPointer(); // a virtual method without one would be passed over
        RuntimeHelpers.PrepareMethod(method);
    }
}
