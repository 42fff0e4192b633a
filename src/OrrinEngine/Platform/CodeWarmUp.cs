using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace OrrinEngine;

/// <summary>JIT-compiles the program's methods on background threads, so that the frame that first calls one does not wait for it.</summary>
static class CodeWarmUp
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>How many calls deep generic and physics code is followed.</summary>
    const int Depth = 7;

    static readonly Assembly physics = typeof(Jitter2.Collision.NarrowPhase).Assembly;

    static readonly Dictionary<short, OperandType> operands =
        typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value, code => code.OperandType);

    public static void Start() => Task.Run(() =>
    {
        foreach (var assembly in EngineAssemblies.All)
            new Thread(() => Compile(assembly)) { Name = "Warm-up", IsBackground = true }.Start();
    });

    /// <summary>
    /// Generic code can only be compiled for its type arguments, so it is found through the calls to it. That comes last, because
    /// start-up needs the plain methods first.
    /// </summary>
    static void Compile(Assembly assembly)
    {
        var methods = assembly.GetTypes().SelectMany(type => type.GetMembers(Own).OfType<MethodBase>()).Where(HasCode).ToList();
        var seen = new HashSet<MethodBase>();
        for (var depth = 0; depth <= Depth; depth++)
        {
            methods.ForEach(Compile);
            methods = [.. methods.SelectMany(Callees).Where(callee => IsLeftOut(callee) && seen.Add(callee) && HasCode(callee))];
        }
    }

    static bool HasCode(MethodBase method) => !method.ContainsGenericParameters && method.GetMethodBody() != null;

    static bool IsLeftOut(MethodBase method) => method.IsGenericMethod || method.DeclaringType is { IsGenericType: true } || method.Module.Assembly == physics;

    static Type[] TypeArguments(MethodBase method) => method.DeclaringType?.GenericTypeArguments ?? [];

    static Type[] MethodArguments(MethodBase method) => method.IsGenericMethod ? method.GetGenericArguments() : [];

    static void Compile(MethodBase method)
    {
        if (method.IsVirtual && !IsLeftOut(method)) _ = method.MethodHandle.GetFunctionPointer(); // a virtual method without one would be passed over
        try
        {
            RuntimeHelpers.PrepareMethod(method.MethodHandle, [.. TypeArguments(method).Concat(MethodArguments(method)).Select(type => type.TypeHandle)]);
        }
        catch (ArgumentException)
        {
            // The runtime refuses some instantiations. Those are compiled at their first call, as without a warm-up.
        }
    }

    /// <summary>The methods that its IL names.</summary>
    static IEnumerable<MethodBase> Callees(MethodBase method)
    {
        var il = method.GetMethodBody()!.GetILAsByteArray()!;
        for (var at = 0; at < il.Length;)
        {
            var operand = operands[il[at++] is var first && first == 0xFE ? (short)(0xFE00 | il[at++]) : first];
            if (operand == OperandType.InlineMethod) yield return method.Module.ResolveMethod(BitConverter.ToInt32(il, at), TypeArguments(method), MethodArguments(method))!;
            at += operand switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(il, at),
                _ => 4,
            };
        }
    }
}
