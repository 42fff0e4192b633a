using System.Globalization;

namespace UIBinding;

/// <summary>Base of bindings whose value is an index into a list in the template.</summary>
public abstract class EntryIndexBinding : ValueBinding<object?>
{
    protected abstract List<string> Entries { get; }

    /// <summary>Writes an index to the model without updating the widget.</summary>
    public void SetValue(string newValue) => WriteBack(() => SetTextValue(BoundProperty, newValue));

    protected abstract void Show(string entry);

    protected sealed override Property? FindProperty() => FillTextProperties(ref Path, ProcessedPath);

    protected sealed override object? Read(Property? property) => GetTextValue(property);

    protected sealed override void ApplyNewValue(object? value)
    {
        var index = value switch
        {
            null or "" => 0,
            string text => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : double.NaN,
            _ => Math.Round(Convert.ToDouble(value, CultureInfo.InvariantCulture)),
        };
        if (index >= 0 && index < Entries.Count) Show(Entries[(int)index]);
        else Log.Error($"index:{(double.IsNaN(index) ? value : index)} 超出了预设值长度 length:{Entries.Count}", this);
    }
}
