using System.Globalization;

namespace Zarn;

/// <summary>Reads ranges from text.</summary>
static class ThresholdText
{
    /// <summary>Parses the numbers before and after the first separator. Invalid numbers count as 0.</summary>
    /// <exception cref="FormatException">The separator is missing.</exception>
    public static (T Min, T Max) Read<T>(string text, char separator) where T : INumber<T>
    {
        if (text.Split(separator, 2) is not [var min, var max]) throw new FormatException($"\"{text}\" is no range like 1{separator}2.");
        return (Parse(min), Parse(max));

        static T Parse(string part) => T.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : T.Zero;
    }

    public static string Write<T>(string format, T min, T max) => string.Format(CultureInfo.InvariantCulture, format, min, max);
}
