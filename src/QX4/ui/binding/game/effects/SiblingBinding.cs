namespace UIBinding;

/// <summary>Sets its object's index among its siblings.</summary>
public class SiblingBinding : NumericBinding
{
    protected override void ApplyNewValue(double val) => Transform.SiblingIndex = (int)val;
}
