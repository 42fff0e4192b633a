namespace UIBinding;

/// <summary>Shows a number, 0 without one.</summary>
public abstract class NumericBinding : ValueBinding<double>
{
    /// <summary>The model's number.</summary>
    protected double GetValue() => GetNumericValue(BoundProperty);

    /// <summary>Writes what the player has chosen, without showing it again.</summary>
    protected void SetValue(double val) => WriteBack(() => SetNumericValue(BoundProperty, val));

    protected override Property? FindProperty() => FillNumericProperties(ref Path, ProcessedPath);

    protected override double Read(Property? property) => GetNumericValue(property);
}
