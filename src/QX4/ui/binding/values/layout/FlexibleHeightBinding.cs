namespace UIBinding;

/// <summary>Sets the share of a column's spare height that its object takes.</summary>
public class FlexibleHeightBinding : NumericBinding
{
    protected override void ApplyNewValue(double val) => GetComponent<LayoutElement>().OrNull()?.FlexibleHeight = (float)val;
}
