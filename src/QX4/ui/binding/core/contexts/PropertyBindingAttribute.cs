namespace UIBinding;

/// <summary>Marks a property of a model that can be bound.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PropertyBindingAttribute(bool inherit) : Attribute
{
    public bool Inherit { get; set; } = inherit;
}
