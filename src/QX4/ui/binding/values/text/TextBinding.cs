using System.Globalization;
using System.Text.RegularExpressions;

namespace UIBinding;

/// <summary>Base of bindings that show a text or number with a format. Without a path, only the format is shown.</summary>
public abstract partial class TextBinding : ValueBinding<string>
{
    public Func<string, string>? CustomModifier;

    /// <summary>The format: {0} stands for the value, and keys of texts are written between dollar signs, for example "$level$ {0}" or "$rank_{0}$".</summary>
    [Stored] public string Format = "{0}";

    [Stored] public Modifier Modifier;

    string? localizedFormat;
    bool formatTextProcessed;

    /// <summary>The unformatted value: a text, a number or null.</summary>
    public object? GetRawValue() => GetTextValue(BoundProperty);

    /// <summary>Writes the player's input to the model without updating the widget.</summary>
    public void SetValue(string newValue) => WriteBack(() => SetTextValue(BoundProperty, newValue));

    /// <summary>Formats a value. The texts for the format's keys are cached, unless the keys depend on the value.</summary>
    public string Localize(object? val)
    {
        if (!formatTextProcessed && !ValueInsideKey().IsMatch(Format)) localizedFormat = LocalizeFormat(Format, I18NModifier);
        formatTextProcessed = true;
        var text = localizedFormat == "{0}" && val is string words ? words : string.Format(CultureInfo.InvariantCulture, localizedFormat ?? Format, val);
        if (localizedFormat == null) text = LocalizeFormat(text, I18NModifier);
        return ModifierText(Modifier, text, CustomModifier);
    }

    protected override Property? FindProperty() => FillTextProperties(ref Path, ProcessedPath);

    /// <summary>The formatted value of a property. A nil in a script gives an empty text, without the format.</summary>
    protected override string Read(Property? property) => property is ScriptProperty any && any.GetValue() == null ? "" : Localize(GetTextValue(property));

    protected override void OnValidate()
    {
        if (Path != "") ProcessPath(ref Path, ref ProcessedPath);
    }

    [GeneratedRegex(@"\$.*\{\d+}.*\$")]
    private static partial Regex ValueInsideKey();
}
