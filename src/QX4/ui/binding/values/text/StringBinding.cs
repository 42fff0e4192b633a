using System.Globalization;

namespace UIBinding;

/// <summary>Hands on a text or a number just as it is, for names of pictures and the like.</summary>
public abstract class StringBinding : ValueBinding<string?>
{
    public string? GetRawValue() => Read(BoundProperty);

    /// <summary>Writes what the player has entered, without showing it again.</summary>
    public void SetValue(string newValue) => WriteBack(() => SetTextValue(BoundProperty, newValue));

    protected override Property? FindProperty() => FillTextProperties(ref Path, ProcessedPath);

    protected override string? Read(Property? property) =>
        GetTextValue(property) is { } value ? Convert.ToString(value, CultureInfo.InvariantCulture) : null;
}
