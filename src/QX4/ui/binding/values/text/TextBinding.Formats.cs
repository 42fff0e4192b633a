using System.Globalization;
using System.Text;

namespace UIBinding;

public abstract partial class TextBinding
{
    /// <summary>Returns the text for a key. If it isn't set, keys are shown as they are.</summary>
    public static Func<string, string>? I18NModifier;

    /// <summary>Replaces the keys in a text: "$HP$: {0}" becomes "Health: {0}". Two dollar signs stand for one; text after a single one is dropped.</summary>
    public static string LocalizeFormat(string text, Func<string, string>? i18n)
    {
        var result = new StringBuilder();
        var parts = text.Split('$');
        for (var i = 0; i < parts.Length; i++)
        {
            if (i % 2 == 0) result.Append(parts[i]);
            else if (i == parts.Length - 1) break;
            else result.Append(parts[i] == "" ? "$" : i18n?.Invoke(parts[i]) ?? parts[i]);
        }

        return result.ToString();
    }

    public static string ModifierText(Modifier modifier, string value, Func<string, string>? customModifier) => modifier switch
    {
        Modifier.ToUppercase => value.ToUpper(),
        Modifier.ToLowercase => value.ToLower(),
        Modifier.UppercaseTitle => CultureInfo.CurrentCulture.TextInfo.ToTitleCase(value),
        Modifier.Custom => customModifier?.Invoke(value) ?? value,
        _ => value,
    };

    [ResetState]
    static void Reset() => I18NModifier = null;
}
