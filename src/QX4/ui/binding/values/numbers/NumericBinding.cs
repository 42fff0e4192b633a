namespace UIBinding;

/// <summary>Base of bindings to a number; 0 if there is none.</summary>
public abstract class NumericBinding : ValueBinding<double>
{
    /// <summary>The model's value.</summary>
    protected double GetValue() => GetNumericValue(BoundProperty);

    /// <summary>Writes the player's input to the model without updating the widget.</summary>
    protected void SetValue(double val) => WriteBack(() => SetNumericValue(BoundProperty, val));

    protected override Property? FindProperty() => FillNumericProperties(ref Path, ProcessedPath);

    protected override double Read(Property? property) => GetNumericValue(property);
}
