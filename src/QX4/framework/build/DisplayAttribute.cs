namespace Zarn;

/// <summary>The text shown to people instead of a member's name.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class DisplayAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
