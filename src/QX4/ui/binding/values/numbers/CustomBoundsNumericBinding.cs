namespace UIBinding;

/// <summary>Base of bindings that show a number's position in a range. The limits can also come from the model.</summary>
public abstract class CustomBoundsNumericBinding : NumericBinding
{
    [Stored] public double Max = 1;

    /// <summary>The path of the upper limit; empty for a fixed one.</summary>
    [Stored] public string MaxPath = "";

    [Stored] public double Min;
    [Stored] public string MinPath = "";

    readonly NotifyPropertyChanged onBoundChange;
    Property? maxProperty;
    Property? minProperty;

    protected CustomBoundsNumericBinding() => onBoundChange = OnChange;

    public override void Bind()
    {
        base.Bind();
        minProperty = FillNumericProperties(ref MinPath, null);
        maxProperty = FillNumericProperties(ref MaxPath, null);
        if (minProperty != null) minProperty.OnChange += onBoundChange;
        if (maxProperty != null) maxProperty.OnChange += onBoundChange;
    }

    public override void Unbind()
    {
        base.Unbind();
        if (minProperty != null) minProperty.OnChange -= onBoundChange;
        if (maxProperty != null) maxProperty.OnChange -= onBoundChange;
        (minProperty, maxProperty) = (null, null);
    }

    /// <summary>Writes the player's choice, given as a position in the range, to the model without updating the widget.</summary>
    protected virtual void SetCustomBoundsNumericValue(double val) => SetValue(SliderToData(val));

    /// <param name="val">0 at the lower end, 1 at the upper one; beyond for numbers outside the range.</param>
    protected abstract void ApplyNewCustomBoundsValue(double val);

    protected override void ApplyNewValue(double val)
    {
        if (MaxPath != "") Max = GetNumericValue(maxProperty);
        if (MinPath != "") Min = GetNumericValue(minProperty);
        ApplyNewCustomBoundsValue(DataToSlider(val));
    }

    protected double DataToSlider(double data) => Max == Min ? 0 : (data - Min) / (Max - Min);

    protected double SliderToData(double slider) => Max == Min ? 0 : Min + (Max - Min) * slider;
}
