namespace Zarn.Inspector;

/// <summary>Shows a button that calls a method.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class InspectorButtonAttribute(InspectorDiplayMode mode, string methodName) : Attribute
{
    public readonly string MethodName = methodName;
    public readonly InspectorDiplayMode Mode = mode;

    public InspectorButtonAttribute(string methodName) : this(InspectorDiplayMode.AlwaysEnabled, methodName)
    {
    }
}
