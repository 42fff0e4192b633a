using System.Globalization;

namespace Zarn;

/// <summary>Dates and timestamps (seconds since 1970 UTC). Weeks begin on Monday, days at 00:00.</summary>
public static class TimeUtil
{
    public const int SecondsPerWeek = 604800;
    public const int SecondsPerDay = 86400;
    public const int SecondsPerHour = 3600;
    public const int SecondsPerMinute = 60;

    /// <summary>Seconds in a month of 30 days.</summary>
    public const int SecondsPerMonth = 2592000;

    public static readonly DateTime UNIX_START = DateTime.UnixEpoch;

    static readonly GregorianCalendar gregorianCalendar = new();

    /// <summary>Monday 00:00 of the week.</summary>
    public static DateTime GetMonday00(DateTime datetime) =>
        DateTime.SpecifyKind(datetime.Date, DateTimeKind.Unspecified).AddDays(-((int)datetime.DayOfWeek + 6) % 7);

    /// <summary>The last second of the week.</summary>
    public static DateTime GetSunday235959(DateTime datetime) => GetMonday00(datetime).AddSeconds(SecondsPerWeek - 1);

    public static int CalcTotalSeconds(int _days, int _hours, int _minutes) =>
        _days * SecondsPerDay + _hours * SecondsPerHour + _minutes * SecondsPerMinute;

    public static bool IsSameDay(DateTime t1, DateTime t2) => t1.Date == t2.Date;

    [PublicApi]
    public static bool IsSameWeek(DateTime t1, DateTime t2) => GetMonday00(t1) == GetMonday00(t2);

    /// <summary>True if two timestamps fall on the same day in a time zone.</summary>
    public static bool IsSameDay(double t1, double t2, double timezoneOffset) =>
        IsSameDay(GetZoneRelativeDate(t1, timezoneOffset), GetZoneRelativeDate(t2, timezoneOffset));

    /// <summary>Converts a time to a timestamp. It always counts as UTC.</summary>
    public static double GetUnixTimeStamp(DateTime _time) => (_time - UNIX_START).TotalSeconds;

    /// <summary>Seconds until midnight, from 86400 at 00:00:00 down to 1.</summary>
    public static int CalcSecondsToNextDay(DateTime date) =>
        SecondsPerDay - (date.Hour * SecondsPerHour + date.Minute * SecondsPerMinute + date.Second);

    public static DateTime GetOclock00(DateTime date) => date.AddSeconds(CalcSecondsToNextDay(date) - SecondsPerDay);

    public static DateTime TimestampToLocalTime(double timestamp) => UNIX_START.AddSeconds(timestamp).ToLocalTime();

    /// <summary>The week number. Week 1 contains 1 January.</summary>
    public static int WeekOfYear(DateTime dt) => gregorianCalendar.GetWeekOfYear(dt, CalendarWeekRule.FirstDay, DayOfWeek.Monday);

    /// <summary>The timestamp at which a timestamp's week began in a time zone.</summary>
    public static long GetMondayTimestamp(double timestamp, double zoneOffsetSeconds)
    {
        var date = GetZoneRelativeDate(timestamp, zoneOffsetSeconds);
        return (long)(timestamp - (date - GetMonday00(date)).TotalSeconds);
    }

    /// <summary>The timestamp at which a timestamp's day began in a time zone.</summary>
    [PublicApi]
    public static long GetOclock00ByTimestamp(double timestamp, double zoneOffsetSeconds)
    {
        var date = GetZoneRelativeDate(timestamp, zoneOffsetSeconds);
        return (long)(timestamp - (date - GetOclock00(date)).TotalSeconds);
    }

    /// <summary>Converts a timestamp to the local time of a time zone.</summary>
    public static DateTime GetZoneRelativeDate(double timestamp, double zoneOffsetSeconds) => UNIX_START.AddSeconds(timestamp + zoneOffsetSeconds);

    /// <summary>Converts a time of day written as hours.minutes to seconds: 8.30 is half past eight.</summary>
    [PublicApi]
    public static float Hour2Seconds(float hour)
    {
        var hours = MathF.Truncate(hour);
        return (hour - hours) * 100 * SecondsPerMinute + hours * SecondsPerHour;
    }

    /// <summary>Milliseconds since 1970 by the device's clock.</summary>
    [PublicApi]
    public static long GetUtcTimestamp() => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
}
