/*
 * Verifies how durations, clock displays, calendar weeks and zone-dependent days are computed.
 * Calendar tests use fixed dates around Sunday 17 March 2024, because a Sunday shows whether weeks
 * begin on Monday. Timestamps count seconds, and zone offsets are passed as seconds too. One test
 * changes the process's time zone and clears it again afterwards.
 */
using Zarn;
using static Zarn.TimeFormatter;

namespace QX4.Tests;

public class TimeTests
{
    /// <summary>
    /// Eight hours of 3600 seconds.
    /// </summary>
    const double Utc8 = 28800;

    public TimeTests() => Engine.Reset();

    /// <summary>
    /// The second unit is the one directly below the first and appears only if it isn't zero. 3605
    /// seconds are 1 hour, 0 minutes and 5 seconds, so just the hour is shown. Fractions are cut,
    /// and negative durations count as 0.
    /// </summary>
    [Theory]
    [InlineData(-5, "0 s")]
    [InlineData(59.9, "59 s")]
    [InlineData(61, "1 1m 1 1s")]
    [InlineData(3600, "1 1h")]
    [InlineData(3605, "1 1h")]
    [InlineData(86399, "23 h 59 m")]
    [InlineData(86400 + 60, "1 1d")]
    [InlineData(90061, "1 1d 1 1h")]
    public void ADurationShowsTwoUnits(double seconds, string expected) => Assert.Equal(expected, FormatTime(seconds, TimeUnitType.t1));

    [Fact]
    public void UnitWordsFollowTheLanguage()
    {
        Assert.Equal("2 DAY 3 H", FormatTime(2 * 86400 + 3 * 3600, TimeUnitType.t2));
        // The same duration is formatted before and after this call, so the words must be looked
        // up when formatting, not remembered.
        new WorldObject().AddComponent<LanguageManager>().SetLanguage(SystemLanguage.ChineseSimplified);
        Assert.Equal("2天3小时", FormatTime(2 * 86400 + 3 * 3600, TimeUnitType.t2));
        Assert.Equal("1时", FormatTime(3600, TimeUnitType.t3));
    }

    /// <summary>
    /// Fractions are cut: 125.7 shows as 125 seconds, 2:05. The battle clock has no hours and lets
    /// its minutes pass 60, so 360000 seconds are 6000 minutes or 100 hours.
    /// </summary>
    [Theory]
    [InlineData(125.7f, "02:05", "00:02:05")]
    [InlineData(3659, "60:59", "01:00:59")]
    [InlineData(3660, "61:00", "01:01:00")]
    [InlineData(360000, "6000:00", "100:00:00")]
    public void ClocksHaveTwoDigits(float seconds, string battle, string hours) =>
        Assert.Equal((battle, hours), (GameModeTimeFormate(seconds), ConvertToTime(seconds)));

    [Theory]
    [InlineData("2024-03-17 10:00", "2024-03-11")] // a Sunday
    [InlineData("2024-03-11 00:00", "2024-03-11")]
    [InlineData("2024-03-18 00:00", "2024-03-18")]
    public void WeeksBeginOnMonday(string date, string monday)
    {
        Assert.Equal(DateTime.Parse(monday), TimeUtil.GetMonday00(DateTime.Parse(date)));
        // The end is one second before the next Monday, that is Sunday 23:59:59.
        Assert.Equal(DateTime.Parse(monday).AddDays(7).AddSeconds(-1), TimeUtil.GetSunday235959(DateTime.Parse(date)));
    }

    [Fact]
    public void DaysAndWeeksAreThoseOfAZone()
    {
        var sunday = TimeUtil.GetUnixTimeStamp(new DateTime(2024, 3, 16, 17, 2, 3)); // 01:02:03 on the 17th in UTC+8
        // 01:02:03 is 3600 + 120 + 3 = 3723 seconds after midnight in that zone. Monday lies
        // another six days back.
        Assert.Equal(sunday - 3723, TimeUtil.GetOclock00ByTimestamp(sunday, Utc8));
        Assert.Equal(sunday - 3723 - 6 * 86400, TimeUtil.GetMondayTimestamp(sunday, Utc8));
        Assert.True(TimeUtil.IsSameDay(sunday, sunday - 3723, Utc8));
        // One second before midnight already belongs to Saturday.
        Assert.False(TimeUtil.IsSameDay(sunday, sunday - 3724, Utc8));
    }

    [Theory]
    [InlineData("2024-01-01T12:00Z", 13)]
    [InlineData("2024-07-01T12:00Z", 14)]
    public void LocalTimeKnowsSummer(string instant, int hour)
    {
        SetZone("Europe/Berlin");
        // The zone applies to the whole process, so it has to be cleared even when the assertion
        // fails, or later tests would run in Berlin time.
        try
        {
            Assert.Equal(hour, TimeUtil.TimestampToLocalTime(DateTimeOffset.Parse(instant).ToUnixTimeSeconds()).Hour);
        }
        finally
        {
            SetZone(null);
        }

        static void SetZone(string? name)
        {
            Environment.SetEnvironmentVariable("TZ", name);
            // TimeZoneInfo caches the local zone and would otherwise go on using the former one. A
            // null name deletes the variable.
            TimeZoneInfo.ClearCachedData();
        }
    }

    /// <summary>
    /// The decimals are minutes, not a fraction of an hour: 8.30 is 8 * 3600 + 30 * 60 = 30600, and
    /// 1.5 means 1:50, or 6600. The tolerance absorbs float error.
    /// </summary>
    [Theory]
    [InlineData(8.30f, 30600)]
    [InlineData(1.5f, 6600)]
    public void TimesOfDayAreWrittenAsHoursAndMinutes(float hour, float seconds) => Assert.Equal(seconds, TimeUtil.Hour2Seconds(hour), 0.1f);
}
