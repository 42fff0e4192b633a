namespace Zarn.Realtime;

/// <summary>Unix timestamps. <see cref="GetUnixTime"/> is the clock for the channel's timeouts and for signatures.</summary>
public static class DateTimeEngine
{
    public enum UnixTimeStampUnit
    {
        Second = 1,
        Milisecond = 1000,
    }

    /// <summary>The device's clock. Tests put their own in its place.</summary>
    internal static TimeProvider Clock { get; set; } = TimeProvider.System;

    public static long GetUnixTime() => Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The local wall-clock time as Unix seconds, as if it were UTC.</summary>
    [PublicApi]
    public static long GetSecTime() => new DateTimeOffset(Clock.GetLocalNow().DateTime, TimeSpan.Zero).ToUnixTimeSeconds();

    [PublicApi]
    public static long ToUnixTimeStamp(DateTime date, UnixTimeStampUnit unit) =>
        (long)(date.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds * (int)unit;

    /// <summary>Converts a timestamp to local time.</summary>
    [PublicApi]
    public static DateTime ToDateTime(long timestamp, UnixTimeStampUnit unit) =>
        DateTime.UnixEpoch.AddMilliseconds(timestamp * 1000d / (int)unit).ToLocalTime();

    [ResetState]
    static void Reset() => Clock = TimeProvider.System;
}
