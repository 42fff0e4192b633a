using System.Globalization;

namespace UIBinding;

/// <summary>Base of bindings that use a text or number without formatting it, for example as a picture's name.</summary>
public abstract class StringBinding : ValueBinding<string?>
{
    public string? GetRawValue() => Read(BoundProperty);

    /// <summary>Writes the player's input to the model without updating the widget.</summary>
    public void SetValue(string newValue) => WriteBack(() => SetTextValue(BoundProperty, newValue));

    protected override Property? FindProperty() => FillTextProperties(ref Path, ProcessedPath);

    protected override string? Read(Property? property) =>
        GetTextValue(property) is { } value ? Convert.ToString(value, CultureInfo.InvariantCulture) : null;
}
