namespace OrrinEngine;

/// <summary>
/// Lets Lua replace every method of a class while the program runs: see <see cref="LuaPatches"/>.
/// On a static field it marks a list of class names, on a static property all classes of the namespaces given here.
/// </summary>
/// <remarks>The build reads it: an assembly whose classes are marked needs the weaver LuaPatch.Fody.</remarks>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class LuaPatchAttribute(params string[] namespaces) : Attribute
{
    public string[] Namespaces => namespaces;
}
