using System.Reflection;

namespace Zarn.Inspector;

/// <summary>Shows a text as a choice from a list.</summary>
public sealed class ShowAsEnumAttribute(params string[] list) : FieldDecorationAttribute
{
    /// <summary>Takes the list from a public static method.</summary>
    public ShowAsEnumAttribute(Type type, string methodName) : this(Ask(type, methodName))
    {
    }

    public string[] List { get; set; } = list;

    static string[] Ask(Type type, string methodName)
    {
        if (type.GetMethod(methodName, BindingFlags.Public | BindingFlags.Static, []) is { } method)
            return method.Invoke(null, null) as string[] ?? [];

        Log.Error($"NO SUCH METHOD {methodName} FOR {type.FullName}");
        return [];
    }
}
