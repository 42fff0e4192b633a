using System.Collections.Generic;
using System.Linq;
using Mono.Cecil;
using Mono.Cecil.Cil;
using Mono.Cecil.Rocks;

/// <summary>Lets a method ask its hook: instead of its own body, or after it in a constructor.</summary>
sealed class HookCall(HookTypes hooks)
{
    public void Insert(MethodDefinition method, FieldDefinition slot)
    {
        var body = method.Body;
        body.SimplifyMacros();
        if (method.IsConstructor) Append(body, slot);
        else Prepend(body, slot);
        body.OptimizeMacros();
    }

    void Prepend(MethodBody body, FieldDefinition slot)
    {
        var empty = Instruction.Create(OpCodes.Pop);
        var place = 0;
        foreach (var instruction in Call(body.Method, slot, empty)) body.Instructions.Insert(place++, instruction);
        body.Instructions.Insert(place, empty);
    }

    void Append(MethodBody body, FieldDefinition slot)
    {
        var empty = Instruction.Create(OpCodes.Pop);
        var call = Call(body.Method, slot, empty).ToList();
        foreach (var end in body.Instructions.Where(i => i.OpCode == OpCodes.Ret)) (end.OpCode, end.Operand) = (OpCodes.Br, call[0]);
        foreach (var handler in body.ExceptionHandlers) handler.HandlerEnd ??= call[0];
        foreach (var instruction in call) body.Instructions.Add(instruction);
        body.Instructions.Add(empty);
        body.Instructions.Add(Instruction.Create(OpCodes.Ret));
    }

    /// <summary>Calls the hook and returns its result, or jumps on with the empty slot on the stack.</summary>
    IEnumerable<Instruction> Call(MethodDefinition method, FieldDefinition slot, Instruction whenEmpty)
    {
        yield return Instruction.Create(OpCodes.Ldsfld, slot);
        yield return Instruction.Create(OpCodes.Dup);
        yield return Instruction.Create(OpCodes.Brfalse, whenEmpty);
        if (method.HasThis) yield return Instruction.Create(OpCodes.Ldarg, method.Body.ThisParameter);
        foreach (var parameter in method.Parameters)
        {
            yield return Instruction.Create(OpCodes.Ldarg, parameter);
            if (parameter.ParameterType.ContainsGenericParameter) yield return Instruction.Create(OpCodes.Box, parameter.ParameterType);
        }

        yield return Instruction.Create(OpCodes.Callvirt, ((TypeDefinition)slot.FieldType).Methods.Single(m => m.Name == "Invoke"));
        if (method.ReturnType.ContainsGenericParameter) yield return Instruction.Create(OpCodes.Call, hooks.FromObject(method.ReturnType));
        yield return Instruction.Create(OpCodes.Ret);
    }
}
