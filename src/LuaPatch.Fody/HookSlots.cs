using System.Linq;
using Mono.Cecil;
using Mono.Cecil.Rocks;

/// <summary>
/// The hooks of one class: static fields of a class of their own, which has nothing to initialise, so that asking them costs next to nothing.
/// The field of a method is named "Fire(Int32,String)".
/// </summary>
sealed class HookSlots(TypeDefinition owner, HookTypes hooks)
{
    readonly TypeDefinition holder = new(
        "", "<LuaPatch>" + owner.FullName.Replace('/', '+').Replace('.', ':'),
        TypeAttributes.NotPublic | TypeAttributes.Abstract | TypeAttributes.Sealed | TypeAttributes.BeforeFieldInit, hooks.Object);

    /// <summary>Adds the hook of a method. Null if its arguments can't be passed on, which holds for references to values of an open type.</summary>
    public FieldDefinition? Add(MethodDefinition method)
    {
        if (owner.HasGenericParameters && owner.IsValueType || method.Parameters.Any(p => p.ParameterType is { IsByReference: true, ContainsGenericParameter: true })) return null;
        var parameters = method.Parameters.Select(p => Parameter(p.ParameterType, p.Attributes & (ParameterAttributes.In | ParameterAttributes.Out))).ToList();
        if (method.HasThis) parameters.Insert(0, Parameter(owner.IsValueType ? owner.MakeByReferenceType() : owner));
        var type = hooks.Find(Closed(method.ReturnType), parameters);
        var names = method.Parameters.Select(parameter => parameter.ParameterType.Name.TrimEnd('&'));
        var field = new FieldDefinition($"{method.Name}({string.Join(",", names)})", FieldAttributes.Assembly | FieldAttributes.Static, type);
        holder.Fields.Add(field);
        return field;
    }

    public void Finish()
    {
        if (holder.HasFields) hooks.Module.Types.Add(holder);
    }

    ParameterDefinition Parameter(TypeReference type, ParameterAttributes attributes = ParameterAttributes.None) => new("", attributes, Closed(type));

    /// <summary>One hook serves all forms of a generic method or class, so values of open types travel as objects.</summary>
    TypeReference Closed(TypeReference type) => type.ContainsGenericParameter || type == owner && owner.HasGenericParameters ? hooks.Object : type;
}
