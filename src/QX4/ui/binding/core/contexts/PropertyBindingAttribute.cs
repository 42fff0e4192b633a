namespace UIBinding;

/// <summary>Marks a model's property as one to bind to.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PropertyBindingAttribute(bool inherit) : Attribute
{
    public bool Inherit { get; set; } = inherit;
}
