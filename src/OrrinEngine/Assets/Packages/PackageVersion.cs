using System.Globalization;

namespace OrrinEngine;

/// <summary>Versions read "yyyy-MM-dd-N", where N is the minute of the day.</summary>
static class PackageVersion
{
    public static string Of(DateTime time) =>
        string.Create(CultureInfo.InvariantCulture, $"{time:yyyy-MM-dd}-{(int)time.TimeOfDay.TotalMinutes}");

    /// <summary>The time at which a version was made. <see cref="DateTime.MinValue"/> if the text is no version.</summary>
    public static DateTime ToTime(string version)
    {
        var minute = version.LastIndexOf('-');
        return minute > 0
            && DateTime.TryParseExact(version[..minute], "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day)
            && int.TryParse(version[(minute + 1)..], NumberStyles.None, CultureInfo.InvariantCulture, out var minutes)
            && minutes <= (DateTime.MaxValue - day).TotalMinutes
            ? day.AddMinutes(minutes)
            : DateTime.MinValue;
    }

    /// <summary>True if a version that came from a server can be used in a file name and a URL.</summary>
    public static bool IsSafe(string version) =>
        version.Length is > 0 and <= 64 && char.IsAsciiLetterOrDigit(version[0]) && version.All(c => char.IsAsciiLetterOrDigit(c) || c is '-' or '.');
}
