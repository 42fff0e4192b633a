namespace Zarn.ZarnID;

/// <summary>The account centre's texts in the player's language. A key without a text is shown itself.</summary>
public static class LanguageMgr
{
    /// <summary>The position of the colon.</summary>
    public enum ColonAppendPos
    {
        Front = 0,
        Rear = 1,
        Both = 2,
    }

    public static I18N I18N { get; private set; } = new();

    /// <summary>The language that was loaded last; <see cref="SystemLanguage.Unknown"/> before the first.</summary>
    public static SystemLanguage CurrentLanguage { get; private set; } = SystemLanguage.Unknown;

    /// <summary>Adds a table of texts. Keys that it lacks keep their previous text, whatever its language.</summary>
    public static void LoadLanguage(SystemLanguage currentLanguage, string? json)
    {
        if (json == null) return;
        CurrentLanguage = currentLanguage;
        I18N.LoadLanguage(json);
    }

    public static bool ContainsKey(string key) => I18N.ContainsKey(key);

    public static string GetValue(string? key) => OrKey(key, I18N.GetValue(key));

    /// <summary>The text with its placeholders {0}, {1} … replaced. If the arguments don't fit, a line is logged and the key is returned.</summary>
    public static string GetValue(string? key, params object?[] values)
    {
        try
        {
            return OrKey(key, I18N.GetValue(key, values));
        }
        catch (FormatException)
        {
            Log.Error($"FormatException: {key}, ArgumentCount:{values.Length}");
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }

        return key ?? "";
    }

    /// <inheritdoc cref="GetValue(string?, object?[])"/>
    public static string GetValue(string? key, IReadOnlyList<string> values) => values.Count == 0 ? GetValue(key) : GetValue(key, [.. values.Cast<object?>()]);

    public static string GetLanguageColon() => GetValue(":");

    public static string GetAddColonValue(string key, ColonAppendPos pos) => pos switch
    {
        ColonAppendPos.Both => GetLanguageColon() + GetValue(key) + GetLanguageColon(),
        ColonAppendPos.Rear => GetValue(key) + GetLanguageColon(),
        _ => GetLanguageColon() + GetValue(key),
    };

    [PublicApi]
    public static bool IsChinese() =>
        CurrentLanguage is SystemLanguage.ChineseSimplified or SystemLanguage.ChineseTraditional or SystemLanguage.Chinese;

    public static bool IsChineseSimplified() => IsChineseSimplified(CurrentLanguage);

    public static bool IsChineseSimplified(SystemLanguage systemLanguage) => systemLanguage == SystemLanguage.ChineseSimplified;

    static string OrKey(string? key, string text) => string.IsNullOrWhiteSpace(text) && !string.IsNullOrWhiteSpace(key) ? key : text;

    [ResetState]
    static void Reset() => (I18N, CurrentLanguage) = (new I18N(), SystemLanguage.Unknown);
}
