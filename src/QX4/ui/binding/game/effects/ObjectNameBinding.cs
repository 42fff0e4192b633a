namespace UIBinding;

/// <summary>Sets its object's name, so that tutorials and tests can find a certain list item.</summary>
public class ObjectNameBinding : StringBinding
{
    protected override void ApplyNewValue(string? value) => Name = value ?? Name;
}
