namespace Zarn.ZarnID;

public static class TimeUtils
{
    /// <param name="timestamp">Unix seconds.</param>
    public static DateTimeOffset ConvertTimestampToLocalDateTime(long timestamp) => DateTimeOffset.FromUnixTimeSeconds(timestamp).ToLocalTime();
}
