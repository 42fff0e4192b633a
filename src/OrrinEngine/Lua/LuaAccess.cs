using System.Reflection;

namespace OrrinEngine;

/// <summary>Decides which C# types and members scripts may use.</summary>
static class LuaAccess
{
    const BindingFlags Declared = BindingFlags.Public | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    static readonly Type[] closedSystemTypes = [typeof(AppDomain), typeof(AppContext), typeof(Activator), typeof(Environment)];

    /// <summary>True if scripts may use the members of a type. Types that give access to files, processes or reflection are closed.</summary>
    public static bool IsOpen(Type type)
    {
        if (type.IsArray || type.IsAssignableTo(typeof(Delegate))) return true;
        if (type.IsAssignableTo(typeof(Type)) || closedSystemTypes.Contains(type) || IsHidden(type)) return false;
        return EngineAssemblies.All.Contains(type.Assembly) || type.Namespace is
            "System" or "System.Numerics" or "System.Text.RegularExpressions" or "System.Threading.Tasks" or "System.Runtime.CompilerServices" ||
            type.Namespace?.StartsWith("System.Collections") == true;
    }

    /// <summary>True if a type or member, or a type around it, is marked <see cref="NotForScriptsAttribute"/>.</summary>
    public static bool IsHidden(MemberInfo member)
    {
        if (IsMarked<NotForScriptsAttribute>(member)) return true;

        // Scripts can also call accessors by their method names, such as set_DataFolder.
        if (member is not MethodInfo { IsSpecialName: true } accessor) return false;
        return accessor.DeclaringType!.GetProperties(Declared).Any(property =>
            Is(property.GetMethod) && IsHidden(property) || Is(property.SetMethod) && (IsHidden(property) || IsReadOnly(property)));

        bool Is(MethodInfo? method) => method?.HasSameMetadataDefinitionAs(accessor) == true;
    }

    public static bool IsReadOnly(MemberInfo member) => IsMarked<ReadOnlyForScriptsAttribute>(member);

    static bool IsMarked<T>(MemberInfo? member) where T : Attribute =>
        member != null && !Attribute.IsDefined(member, typeof(ForScriptsAttribute)) &&
        (Attribute.IsDefined(member, typeof(T)) || IsMarked<T>(member.DeclaringType));
}
