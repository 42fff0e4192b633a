namespace UIBinding;

/// <summary>Sets the place of its object among its siblings.</summary>
public class SiblingBinding : NumericBinding
{
    protected override void ApplyNewValue(double val) => Transform.SiblingIndex = (int)val;
}
