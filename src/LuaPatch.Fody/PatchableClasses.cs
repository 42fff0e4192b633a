using System.Collections.Generic;
using System.Linq;
using Mono.Cecil;
using Mono.Cecil.Cil;

/// <summary>
/// Finds what the attribute <c>LuaPatch</c> marks: a class, a static list of class names, or the namespaces named in the attribute.
/// </summary>
sealed class PatchableClasses(ModuleDefinition module)
{
    const string Mark = "OrrinEngine.LuaPatchAttribute";

    public IEnumerable<TypeDefinition> Find()
    {
        var namespaces = new HashSet<string>();
        var names = new HashSet<string>();
        var found = new HashSet<TypeDefinition>();
        foreach (var type in module.GetTypes())
        {
            if (MarkOf(type) != null) found.Add(type);
            foreach (var field in type.Fields.Where(field => MarkOf(field) != null)) names.UnionWith(TextsBefore(field));
            foreach (var property in type.Properties)
                if (MarkOf(property) is { } mark)
                    namespaces.UnionWith(NamespacesOf(mark));
        }

        found.UnionWith(module.Types.Where(type => names.Contains(type.Name) || namespaces.Contains(type.Namespace) && !type.Name.Contains('<')));
        return found;
    }

    static CustomAttribute? MarkOf(ICustomAttributeProvider member) =>
        member.HasCustomAttributes ? member.CustomAttributes.FirstOrDefault(a => a.AttributeType.FullName == Mark) : null;

    static IEnumerable<string> NamespacesOf(CustomAttribute mark) =>
        ((CustomAttributeArgument[])mark.ConstructorArguments[0].Value).Select(argument => (string)argument.Value);

    /// <summary>The texts that a static field's initial value is made of.</summary>
    static IEnumerable<string> TextsBefore(FieldDefinition field)
    {
        var texts = new List<string>();
        foreach (var instruction in field.DeclaringType.Methods.Single(m => m.Name == ".cctor").Body.Instructions)
        {
            if (instruction.OpCode == OpCodes.Ldstr) texts.Add((string)instruction.Operand);
            if (instruction.OpCode != OpCodes.Stsfld) continue;
            if (((FieldReference)instruction.Operand).Name == field.Name) break;
            texts.Clear();
        }

        return texts;
    }
}
