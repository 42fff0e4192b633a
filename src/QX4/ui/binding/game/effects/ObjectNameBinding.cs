namespace UIBinding;

/// <summary>Names its object, so that a tutorial or a test can find one item of a list.</summary>
public class ObjectNameBinding : StringBinding
{
    protected override void ApplyNewValue(string? value) => Name = value ?? Name;
}
