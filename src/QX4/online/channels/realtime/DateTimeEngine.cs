namespace Zarn.Realtime;

/// <summary>Unix times. <see cref="GetUnixTime"/> is the clock of the channel's time-outs and of signatures.</summary>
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

    /// <summary>The same, with the local wall-clock time taken for UTC.</summary>
    public static long GetSecTime() => new DateTimeOffset(Clock.GetLocalNow().DateTime, TimeSpan.Zero).ToUnixTimeSeconds();

    public static long ToUnixTimeStamp(DateTime date, UnixTimeStampUnit unit) =>
        (long)(date.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds * (int)unit;

    /// <summary>In local time.</summary>
    public static DateTime ToDateTime(long timestamp, UnixTimeStampUnit unit) =>
        DateTime.UnixEpoch.AddMilliseconds(timestamp * 1000d / (int)unit).ToLocalTime();

    [ResetState]
    static void Reset() => Clock = TimeProvider.System;
}
