namespace Zarn.ZarnID;

public static class TimeUtils
{
    /// <param name="timestamp">Unix seconds. A server's mistake, such as milliseconds, gives the first or last date that there is.</param>
    public static DateTimeOffset ConvertTimestampToLocalDateTime(long timestamp) =>
        DateTimeOffset.FromUnixTimeSeconds(Math.Clamp(timestamp, DateTimeOffset.MinValue.ToUnixTimeSeconds(), DateTimeOffset.MaxValue.ToUnixTimeSeconds())).ToLocalTime();
}
