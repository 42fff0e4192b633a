namespace Zarn;

/// <summary>Formats durations and times in the player's language.</summary>
public static class TimeFormatter
{
    /// <summary>Which words are used for the units.</summary>
    public enum TimeUnitType
    {
        t1 = 0,
        t2 = 1,

        /// <summary>Short words, the same for one and many.</summary>
        t3 = 2,
    }

    /// <summary>The distance from a unit's word to its singular in the list of words.</summary>
    const int Offset = 4;

    const int Seconds = 3;

    static readonly string[] timeUnit = ["d", "h", "m", "s", "1d", "1h", "1m", "1s"];
    static readonly string[] timeUnit2 = ["DAY", "H", "MIN", "SEC", "1DAY", "1H", "1MIN", "1SEC"];
    static readonly string[] timeUnit3 = ["d_short", "h_short", "m_short", "s_short"];

    static readonly string[] time60str = [.. Enumerable.Range(0, 61).Select(number => $"{number:D2}")];

    [KeptState("Filled again after each reset.")]
    static string[] timeUnitText = [];

    [KeptState("Filled again after each reset.")]
    static string[] timeUnit2Text = [];

    [KeptState("Filled again after each reset.")]
    static string[] timeUnit3Text = [];

    static bool unitLocalized;

    /// <summary>Formats a duration with at most two neighbouring units, such as "1 day 2 hours".</summary>
    public static string FormatTime(double _totalSeconds, TimeUnitType tType)
    {
        var total = Math.Max(0, (int)_totalSeconds);
        ReadOnlySpan<int> parts =
            [total / TimeUtil.SecondsPerDay, total / TimeUtil.SecondsPerHour % 24, total / TimeUtil.SecondsPerMinute % 60, total % 60];
        var first = parts.IndexOfAnyExcept(0);
        if (first < 0) return CombineTime(0, Seconds, tType);

        var text = CombineTime(parts[first], first, tType);
        if (first == Seconds || parts[first + 1] == 0) return text;
        return text + LanguageManager.GetLanguageSpace() + CombineTime(parts[first + 1], first + 1, tType);
    }

    [PublicApi]
    public static string FormatTimeForPvpBounds(double _totalSeconds, TimeUnitType tType) => FormatTime(_totalSeconds, tType);

    /// <summary>A number followed by the word for its unit: 0 for days, 1 for hours, 2 for minutes, 3 for seconds.</summary>
    public static string CombineTime(int time, int index, TimeUnitType type)
    {
        LocalizeUnit();
        if (type == TimeUnitType.t3) return $"{time}{timeUnit3Text[index]}";
        var words = type == TimeUnitType.t1 ? timeUnitText : timeUnit2Text;
        return $"{time}{LanguageManager.GetLanguageSpace()}{words[time == 1 ? index + Offset : index]}";
    }

    /// <summary>Formats seconds as "01:02:05". Hours can exceed 99.</summary>
    [PublicApi]
    public static string ConvertToTime(float time)
    {
        ParseHMS(time, out var hour, out var minute, out var second);
        return $"{hour:D2}:{minute:D2}:{second:D2}";
    }

    /// <summary>Formats seconds as "02:05" and leaves out whole hours.</summary>
    [PublicApi]
    public static string ConvertToTimeIgnoreHours(float time)
    {
        ParseHMS(time, out _, out var minute, out var second);
        return $"{minute:D2}:{second:D2}";
    }

    public static void ParseHMS(long time, out int hour, out int minute, out int second)
    {
        second = (int)(time % 60);
        var minutes = (int)(time / 60);
        hour = minutes / 60;
        minute = minutes % 60;
    }

    public static void ParseHMS(double time, out int hour, out int minute, out int second) => ParseHMS((long)time, out hour, out minute, out second);

    [PublicApi]
    public static string SecondToMinSecFormate(float timer) => GameModeTimeFormate(timer);

    /// <summary>Formats remaining seconds as "02:05", with any number of minutes. Negative values give "00:00".</summary>
    public static string GameModeTimeFormate(float timer)
    {
        var total = Math.Max(0, (int)timer);
        var (minutes, seconds) = (total / 60, total % 60);
        return $"{(minutes < time60str.Length ? time60str[minutes] : minutes.ToString())}:{time60str[seconds]}";
    }

    [PublicApi]
    public static int SecToMin(float seconds) => (int)MathF.Floor(seconds / 60);

    /// <summary>Looks up the words for the units, once for each language.</summary>
    public static void LocalizeUnit()
    {
        if (unitLocalized) return;
        timeUnitText = Localize(timeUnit);
        timeUnit2Text = Localize(timeUnit2);
        timeUnit3Text = Localize(timeUnit3);
        unitLocalized = true;

        static string[] Localize(string[] keys) => Array.ConvertAll(keys, LanguageManager.GetValue);
    }

    /// <summary>Looks up the words again, because the language has changed.</summary>
    [ResetState]
    public static void Reset() => unitLocalized = false;
}
