namespace Zarn.Nexo;

/// <summary>Includes a property in a <see cref="NetworkData"/> record, at this position.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class NDataOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
