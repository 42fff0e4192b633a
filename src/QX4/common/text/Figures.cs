using System.Globalization;

namespace Zarn;

/// <summary>Numbers formatted for cockpit instruments. The texts are created in advance, because instruments change constantly.</summary>
public static class Figures
{
    const int Lowest = -999;
    const int Highest = 9999;

    static readonly string[] plain = [.. Enumerable.Range(Lowest, Highest - Lowest + 1).Select(Write)];
    static readonly string[] courses = [.. Enumerable.Range(0, 360).Select(degrees => $"{degrees:000}")];
    static readonly string[] kilometres = Tenths(400, " km");
    static readonly string[] seconds = Tenths(100, " s");
    static readonly string[] clocks = [.. Enumerable.Range(0, 600).Select(WriteClock)];

    public static string Of(int number) => number is >= Lowest and <= Highest ? plain[number - Lowest] : Write(number);

    /// <summary>Formats a course from "000" to "359".</summary>
    public static string OfCourse(int degrees) => courses[(degrees % 360 + 360) % 360];

    /// <summary>Formats a distance from "0.0 km" to "39.9 km".</summary>
    public static string OfDistance(float metres) => kilometres[(int)Math.Clamp(metres / 100 + 0.5f, 0, kilometres.Length - 1)];

    /// <summary>Formats a duration from "0.0 s" to "9.9 s".</summary>
    public static string OfSeconds(float time) => seconds[(int)Math.Clamp(time * 10 + 0.5f, 0, seconds.Length - 1)];

    /// <summary>Shows a number in a label. Scripts use this because a string that passes through Lua is allocated again.</summary>
    public static void Show(Text label, int number) => label.text = Of(number);

    /// <summary>Shows a time in a label, such as "7:05".</summary>
    public static void ShowClock(Text label, int time) => label.text = time < clocks.Length ? clocks[Math.Max(time, 0)] : WriteClock(time);

    static string WriteClock(int time) => $"{time / 60}:{time % 60:00}";

    static string[] Tenths(int count, string unit) => [.. Enumerable.Range(0, count).Select(tenths => $"{tenths / 10}.{tenths % 10}{unit}")];

    static string Write(int number) => number.ToString(CultureInfo.InvariantCulture);
}
