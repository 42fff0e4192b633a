using System.Globalization;

namespace Zarn;

/// <summary>
/// The game server's clock: the server's time at the last synchronisation plus the real time since then. Before that it is the device's clock.
/// </summary>
public class TimeManager : MonoSingleton<TimeManager>
{
    public const int SecondsPerMonth = TimeUtil.SecondsPerMonth;
    public const int SecondsPerDay = TimeUtil.SecondsPerDay;
    public const int SecondsPerHour = TimeUtil.SecondsPerHour;

    public static readonly DateTime UNIX_START = TimeUtil.UNIX_START;

    static readonly ScriptTable script = new("TimeManager", "core.TimeManager");

    double lastSyncClientTimestamp;
    double lastSyncServerTimestamp;

    /// <summary>The server's time zone, UTC+8, in seconds.</summary>
    public static float PRCZoneOffsetSeconds => 28800;

    /// <summary>The server's time in whole seconds since 1970.</summary>
    public double ServerTimestamp => Math.Round(SmoothServerTimestamp);

    [PublicApi]
    public double ServerTimestamp_MS => Math.Round(LastSyncServerTimestamp_MS + SinceSync * 1000);

    /// <summary>The server's time in seconds since 1970, with fractions.</summary>
    public double SmoothServerTimestamp => lastSyncServerTimestamp + SinceSync;

    public double LastSyncServerTimestamp_MS { get; private set; }

    /// <summary>Offset from UTC of the time zone in which the game's days begin, in seconds.</summary>
    public double Timezone { get; set; }

    /// <summary>The current time in the game's time zone.</summary>
    public DateTime ClientTrustyNowTime => TimestampToClientTrustyTime(ServerTimestamp);

    /// <summary>The current time in the server's time zone.</summary>
    [PublicApi]
    public DateTime ServerDateTimeAtServerTimeZoom => TimeUtil.GetZoneRelativeDate(ServerTimestamp, PRCZoneOffsetSeconds);

    /// <summary>Monday 00:00 of the week in which the clock was last synchronised or its time zone updated.</summary>
    public DateTime WeekFirstDay { get; private set; }

    [PublicApi]
    public int SecondsToTomorrow => CalcSecondsToNextDay(ClientTrustyNowTime);

    double SinceSync => Time.RealSinceStartup - lastSyncClientTimestamp;

    /// <inheritdoc cref="TimeUtil.GetMonday00"/>
    public static DateTime GetWeekFirstDay(DateTime datetime) => TimeUtil.GetMonday00(datetime);

    /// <inheritdoc cref="TimeUtil.GetMonday00"/>
    [PublicApi]
    public static DateTime GetMonday00(DateTime datetime) => TimeUtil.GetMonday00(datetime);

    /// <inheritdoc cref="TimeUtil.GetSunday235959"/>
    [PublicApi]
    public static DateTime GetSundayDate(DateTime someDate) => TimeUtil.GetSunday235959(someDate);

    [PublicApi]
    public static int CalcTotalSeconds(int _days, int _hours, int _minutes) => TimeUtil.CalcTotalSeconds(_days, _hours, _minutes);

    [PublicApi]
    public static bool IsSameDay(DateTime t1, DateTime t2) => TimeUtil.IsSameDay(t1, t2);

    /// <summary>True if two timestamps fall on the same day in UTC.</summary>
    [PublicApi]
    public static bool IsSameDay(double t1, double t2) => TimeUtil.IsSameDay(t1, t2, 0);

    /// <summary>Converts a time to a timestamp. A time without a zone counts as the device's local time.</summary>
    [PublicApi]
    public static double GetUnixTimeStamp(DateTime _time) => TimeUtil.GetUnixTimeStamp(_time.ToUniversalTime());

    /// <summary>Parses a time from the server, which is in the server's time zone unless the text has an offset.</summary>
    [PublicApi]
    public static DateTime ServerTimeStringToDateTime(string str)
    {
        var time = DateTime.Parse(str, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);
        if (time.Kind != DateTimeKind.Unspecified) return time;
        return DateTime.SpecifyKind(time, DateTimeKind.Utc).AddSeconds(-PRCZoneOffsetSeconds);
    }

    /// <inheritdoc cref="TimeUtil.CalcSecondsToNextDay"/>
    public static int CalcSecondsToNextDay(DateTime date) => TimeUtil.CalcSecondsToNextDay(date);

    [PublicApi]
    public static DateTime Get00am(DateTime date) => TimeUtil.GetOclock00(date);

    [PublicApi]
    public static DateTime TimestampToLocalTime(double timestamp) => TimeUtil.TimestampToLocalTime(timestamp);

    /// <summary>Sets the server's time in milliseconds since 1970 and notifies all listeners, including scripts.</summary>
    public void ResetServerTime(long timeAtServer)
    {
        Sync(timeAtServer);
        Messenger.Broadcast("ResetServerTime");
        WeekFirstDay = GetWeekFirstDay(ClientTrustyNowTime);
        TellScripts(timeAtServer);
    }

    [PublicApi]
    public void UpdateTimezone(double timezone)
    {
        Timezone = timezone;
        WeekFirstDay = GetWeekFirstDay(ClientTrustyNowTime);
    }

    /// <summary>Converts a timestamp to the game's time zone.</summary>
    public DateTime TimestampToClientTrustyTime(double timestamp) => TimeUtil.GetZoneRelativeDate(timestamp, Timezone);

    /// <inheritdoc cref="TimeUtil.WeekOfYear"/>
    [PublicApi]
    public int WeekOfYear(DateTime dt) => TimeUtil.WeekOfYear(dt);

    protected override void Construct()
    {
        Engine.Keep(WorldObject);
        WorldObject.Name = "TimeManager";
        Sync((DateTime.UtcNow - UNIX_START).TotalMilliseconds);
        Timezone = PRCZoneOffsetSeconds;
    }

    protected override void Release() { }

    static void TellScripts(long timeAtServer) => script.Optional<Action<LuaTable, long>>("ResetServerTime")?.Invoke(script.Table!, timeAtServer);

    void Sync(double milliseconds)
    {
        lastSyncServerTimestamp = milliseconds / 1000;
        LastSyncServerTimestamp_MS = milliseconds;
        lastSyncClientTimestamp = Time.RealSinceStartup;
    }
}
