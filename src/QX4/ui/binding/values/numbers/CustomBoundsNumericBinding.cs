namespace UIBinding;

/// <summary>Shows a number as a share of its range, whose ends may come from the model too.</summary>
public abstract class CustomBoundsNumericBinding : NumericBinding
{
    [Stored] public double Max = 1;

    /// <summary>Where the model tells the upper end; empty for a fixed one.</summary>
    [Stored] public string MaxPath = "";

    [Stored] public double Min;
    [Stored] public string MinPath = "";

    readonly NotifyPropertyChanged onBoundChange;
    Property? _maxProperty;
    Property? _minProperty;

    protected CustomBoundsNumericBinding() => onBoundChange = OnChange;

    public override void Bind()
    {
        base.Bind();
        _minProperty = FillNumericProperties(ref MinPath, null);
        _maxProperty = FillNumericProperties(ref MaxPath, null);
        if (_minProperty != null) _minProperty.OnChange += onBoundChange;
        if (_maxProperty != null) _maxProperty.OnChange += onBoundChange;
    }

    public override void Unbind()
    {
        base.Unbind();
        if (_minProperty != null) _minProperty.OnChange -= onBoundChange;
        if (_maxProperty != null) _maxProperty.OnChange -= onBoundChange;
        (_minProperty, _maxProperty) = (null, null);
    }

    /// <summary>Writes the share that the player has chosen, without showing it again.</summary>
    protected virtual void SetCustomBoundsNumericValue(double val) => SetValue(SliderToData(val));

    /// <param name="val">0 at the lower end, 1 at the upper one; beyond for numbers outside the range.</param>
    protected abstract void ApplyNewCustomBoundsValue(double val);

    protected override void ApplyNewValue(double val)
    {
        if (MaxPath != "") Max = GetNumericValue(_maxProperty);
        if (MinPath != "") Min = GetNumericValue(_minProperty);
        ApplyNewCustomBoundsValue(DataToSlider(val));
    }

    protected double DataToSlider(double data) => Max == Min ? 0 : (data - Min) / (Max - Min);

    protected double SliderToData(double slider) => Max == Min ? 0 : Min + (Max - Min) * slider;
}
