using System.Globalization;
using System.Text.RegularExpressions;

namespace UIBinding;

/// <summary>Shows a text or a number in words. Without a path it shows its format.</summary>
public abstract partial class TextBinding : ValueBinding<string>
{
    public Func<string, string>? CustomModifier;

    /// <summary>{0} stands for the value, keys of the language stand between dollar signs: "$level$ {0}", "$rank_{0}$".</summary>
    [Stored] public string Format = "{0}";

    [Stored] public Modifier Modifier;

    string? _localizedFormat;
    bool _formatTextProcessed;

    /// <summary>The value as it is: a text, a number or none.</summary>
    public object? GetRawValue() => GetTextValue(BoundProperty);

    /// <summary>Writes what the player has entered, without showing it again.</summary>
    public void SetValue(string newValue) => WriteBack(() => SetTextValue(BoundProperty, newValue));

    /// <summary>A value as it is shown. The language's words for a format are looked up once, unless the value chooses them.</summary>
    public string Localize(object? val)
    {
        if (!_formatTextProcessed && !ValueInsideKey().IsMatch(Format)) _localizedFormat = LocalizeFormat(Format, I18NModifier);
        _formatTextProcessed = true;
        var text = _localizedFormat == "{0}" && val is string words ? words : string.Format(CultureInfo.InvariantCulture, _localizedFormat ?? Format, val);
        if (_localizedFormat == null) text = LocalizeFormat(text, I18NModifier);
        return ModifierText(Modifier, text, CustomModifier);
    }

    protected override Property? FindProperty() => FillTextProperties(ref Path, ProcessedPath);

    /// <summary>A script's nil shows nothing, not even the format.</summary>
    protected override string Read(Property? property) => property is ScriptProperty any && any.GetValue() == null ? "" : Localize(GetTextValue(property));

    protected override void OnValidate()
    {
        if (Path != "") ProcessPath(ref Path, ref ProcessedPath);
    }

    [GeneratedRegex(@"\$.*\{\d+}.*\$")]
    private static partial Regex ValueInsideKey();
}
