using System.Collections.Generic;
using System.Linq;
using Fody;
using Mono.Cecil;

/// <summary>The delegate types of hooks, one for each signature.</summary>
sealed class HookTypes(BaseModuleWeaver weaver)
{
    readonly Dictionary<string, TypeDefinition> made = [];
    readonly TypeReference delegateBase = weaver.ModuleDefinition.ImportReference(weaver.FindTypeDefinition("System.MulticastDelegate"));
    readonly MethodReference fromObject = weaver.ModuleDefinition.ImportReference(
        weaver.FindTypeDefinition("OrrinEngine.LuaPatches").Methods.Single(method => method.Name == "FromObject"));

    public TypeReference Object => weaver.TypeSystem.ObjectReference;

    public ModuleDefinition Module => weaver.ModuleDefinition;

    public bool IsDelegate(TypeDefinition type) => type.BaseType?.FullName == delegateBase.FullName;

    /// <summary>The method that turns the result of a hook into a value of an open type.</summary>
    public MethodReference FromObject(TypeReference type)
    {
        var method = new GenericInstanceMethod(fromObject);
        method.GenericArguments.Add(type);
        return method;
    }

    /// <summary>Finds the delegate type for a result and parameters, or creates it.</summary>
    public TypeDefinition Find(TypeReference result, List<ParameterDefinition> parameters)
    {
        var signature = result.FullName + string.Concat(parameters.Select(p => $",{p.Attributes} {p.ParameterType.FullName}"));
        if (!made.TryGetValue(signature, out var type)) made[signature] = type = Make(result, parameters);
        return type;
    }

    TypeDefinition Make(TypeReference result, List<ParameterDefinition> parameters)
    {
        const MethodAttributes attributes = MethodAttributes.Public | MethodAttributes.HideBySig;
        var type = new TypeDefinition("", $"<LuaHook>{made.Count}", TypeAttributes.Sealed | TypeAttributes.NotPublic, delegateBase);
        var constructor = new MethodDefinition(".ctor", attributes | MethodAttributes.SpecialName | MethodAttributes.RTSpecialName, weaver.TypeSystem.VoidReference) { IsRuntime = true };
        constructor.Parameters.Add(new ParameterDefinition(Object));
        constructor.Parameters.Add(new ParameterDefinition(weaver.TypeSystem.IntPtrReference));
        var invoke = new MethodDefinition("Invoke", attributes | MethodAttributes.Virtual | MethodAttributes.NewSlot, result) { IsRuntime = true };
        foreach (var parameter in parameters) invoke.Parameters.Add(parameter);
        type.Methods.Add(constructor);
        type.Methods.Add(invoke);
        Module.Types.Add(type);
        return type;
    }
}
