using System.Collections.Generic;
using System.Linq;
using Fody;
using Mono.Cecil;

/// <summary>Gives every method of the patchable classes a hook that a Lua function can fill while the program runs.</summary>
public sealed class ModuleWeaver : BaseModuleWeaver
{
    public override bool ShouldCleanReference => false;

    public override void Execute()
    {
        var hooks = new HookTypes(this);
        var call = new HookCall(hooks);
        var classes = new PatchableClasses(ModuleDefinition).Find().Where(type => type.IsClass && !type.IsEnum && !hooks.IsDelegate(type)).ToList();
        var methods = 0;
        foreach (var type in classes)
        {
            var slots = new HookSlots(type, hooks);
            foreach (var method in type.Methods.Where(IsPatchable).ToList())
            {
                if (slots.Add(method) is not { } slot) continue;
                call.Insert(method, slot);
                methods++;
            }

            slots.Finish();
        }

        WriteInfo($"{methods} methods of {classes.Count} classes can be patched.");
    }

    public override IEnumerable<string> GetAssembliesForScanning() => ["netstandard", "mscorlib", "System.Runtime", "OrrinEngine"];

    /// <summary>True for methods from the source. The compiler's own helpers have names that no source can contain.</summary>
    static bool IsPatchable(MethodDefinition method) =>
        method.HasBody && !method.Name.Contains('<') && method.Name is not (".cctor" or "Finalize");
}
