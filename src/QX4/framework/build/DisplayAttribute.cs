namespace Zarn;

/// <summary>The text that stands for a member where people read it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class DisplayAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
