using Zarn;

/// <summary>The player's language and all texts in it. A key without a text is shown itself.</summary>
public class LanguageManager : MonoSingleton<LanguageManager>
{
    /// <summary>The position at which a separator is added to a text.</summary>
    public enum AppendPos
    {
        Front = 0,
        Rear = 1,
        Both = 2,
    }

    /// <summary>The preference with the player's language.</summary>
    public const string LanguageKey = "Language";

    /// <summary>Uses the device's language as long as the player hasn't chosen one.</summary>
    [Stored] public bool AutoDetect = true;

    [Stored] public SystemLanguage DefaultLanguage = SystemLanguage.English;

    /// <summary>The available languages with their own names.</summary>
    public static readonly Dictionary<SystemLanguage, string> SupportedLanguages = new()
    {
        [SystemLanguage.English] = "English",
        [SystemLanguage.German] = "Deutsch",
        [SystemLanguage.Spanish] = "Español",
        [SystemLanguage.French] = "Français",
        [SystemLanguage.Italian] = "Italiano",
        [SystemLanguage.ChineseSimplified] = "简体中文",
        [SystemLanguage.ChineseTraditional] = "繁體中文",
        [SystemLanguage.Japanese] = "日本語",
        [SystemLanguage.Portuguese] = "Português",
        [SystemLanguage.Russian] = "Русский",
        [SystemLanguage.Korean] = "한국어",
        [SystemLanguage.Vietnamese] = "Tiếng Việt",
    };

    /// <summary>The keys of the tips on the loading screen. The scripts fill the list.</summary>
    public static readonly List<string> LoadingTipKeys = [];

    public static SystemLanguage CurrentLanguage { get; private set; } = SystemLanguage.English;

    public static I18N I18N { get; private set; } = new();

    public static SystemLanguage GetCurrentLanguage() => CurrentLanguage;

    /// <summary>Selects the player's language, or else the device's if it is supported.</summary>
    public void DetectCurrentLanguage()
    {
        CurrentLanguage = DefaultLanguage;
        if (Preferences.HasKey(LanguageKey))
        {
            var name = Preferences.GetString(LanguageKey);
            if (Enum.TryParse(name, out SystemLanguage chosen) && $"{chosen}" == name) // a number is no name
            {
                CurrentLanguage = chosen;
                return;
            }

            Preferences.DeleteKey(LanguageKey);
            Preferences.Save();
            return;
        }

        var language = Host.Language == SystemLanguage.Chinese ? ChineseOfDevice() : Host.Language;
        if (AutoDetect && SupportedLanguages.ContainsKey(language)) CurrentLanguage = language;
    }

    /// <summary>Loads the texts of the current language. Keys that it lacks keep their previous text.</summary>
    public void LoadLanguage()
    {
        var language = Loader.LanguageLoader($"{CurrentLanguage}");
        if (language.Exists()) I18N.LoadLanguage(language.Dict);
        TimeFormatter.Reset();
        Fonts.Language = CurrentLanguage switch
        {
            SystemLanguage.Japanese => "ja",
            SystemLanguage.Korean => "ko",
            _ => "en",
        };
    }

    public void SetLanguage(SystemLanguage language)
    {
        CurrentLanguage = language;
        Preferences.SetString(LanguageKey, $"{language}");
        Preferences.Save();
        LoadLanguage();
    }

    public static bool ContainsKey(string key) => I18N.ContainsKey(key);

    public static string GetValue(string? key) => Find(key, static known => I18N.GetValue(known));

    /// <summary>The text of a key with its placeholders {0}, {1} … replaced. If the arguments don't fit, that is logged.</summary>
    public static string GetValue(string? key, params object?[] values) => Find(key, known => I18N.GetValue(known, values));

    /// <summary>The text of a key with its placeholders replaced. Scripts pass the arguments as an array.</summary>
    public static string GetValueByArray(string key, object?[] values) =>
        Find(key, known => values[0] is object?[] arguments ? I18N.GetValue(known, arguments) : key);

    /// <inheritdoc cref="GetValue(string?, object?[])"/>
    public static string GetValueByLua(string key, object?[] values) => GetValue(key, values);

    public static string GetAddSpaceValue(string key, AppendPos pos = AppendPos.Front) => pos switch
    {
        AppendPos.Rear => GetValue(key) + " ",
        AppendPos.Front => " " + GetValue(key),
        _ => $" {GetValue(key)} ",
    };

    public static string GetAddColonValue(string key, AppendPos pos = AppendPos.Rear) => pos switch
    {
        AppendPos.Both => GetLanguageColon() + GetValue(key) + GetLanguageColon(),
        AppendPos.Rear => GetValue(key) + GetLanguageColon(),
        _ => GetLanguageColon() + GetValue(key),
    };

    public static string GetLanguageColon() => GetValue(":");

    /// <summary>The separator between words, or between a number and a word: empty in Chinese, otherwise a space.</summary>
    public static string GetLanguageSpace() => IsChinese() ? "" : " ";

    /// <summary>The separator between words: empty in Chinese and Japanese, otherwise a space.</summary>
    public static string GetActiveLanguageSpace() => CurrentLanguage == SystemLanguage.Japanese ? "" : GetLanguageSpace();

    public static string GetLanguageBrackets(string str) => IsChinese() ? $"【{str}】" : $"[{str}]";

    public static bool IsChinese() =>
        CurrentLanguage is SystemLanguage.ChineseSimplified or SystemLanguage.ChineseTraditional or SystemLanguage.Chinese;

    public static bool IsChineseSimplified() => CurrentLanguage == SystemLanguage.ChineseSimplified;

    public static string? GetRandomLoadingTipKey() => LoadingTipKeys.Count == 0 ? null : RandomUtils.AvgRandomChoose(LoadingTipKeys);

    public static string GetRandomLoadingTip() => GetValue(GetRandomLoadingTipKey());

    /// <summary>Formats a value as coloured rich text.</summary>
    public static string GetRT<T>(T value, Color color) => $"<color=#{color.ToHex()}>{ValueText.Of(value)}</color>";

    protected override void Construct() => DetectCurrentLanguage();

    protected override void Release() { }

    static SystemLanguage ChineseOfDevice() => Host.IsAndroid && Host.CountryCode.ToUpperInvariant() is "TW" or "HK"
        ? SystemLanguage.ChineseTraditional
        : SystemLanguage.ChineseSimplified;

    static string Find(string? key, Func<string?, string> find)
    {
        try
        {
            var text = find(key);
            return string.IsNullOrWhiteSpace(text) && !string.IsNullOrWhiteSpace(key) ? key : text;
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return key ?? "";
        }
    }

    [ResetState]
    static void Reset()
    {
        (CurrentLanguage, I18N) = (SystemLanguage.English, new I18N());
        LoadingTipKeys.Clear();
    }
}
