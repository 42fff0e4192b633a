namespace UIBinding;

/// <summary>Sets the share of a column's remaining height for its object.</summary>
public class FlexibleHeightBinding : NumericBinding
{
    protected override void ApplyNewValue(double val) => GetComponent<LayoutElement>().OrNull()?.FlexibleHeight = (float)val;
}
