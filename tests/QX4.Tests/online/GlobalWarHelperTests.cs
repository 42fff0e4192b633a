/*
 * Checks two number codes, the route made of two city ids and the bidding week written as the
 * yymmdd of its Monday.
 */
using Zarn;
using Zarn.GameFramework;
using Zarn.QX4;

namespace QX4.Tests.Online;

public sealed class GlobalWarHelperTests
{
    public GlobalWarHelperTests() => Engine.Reset();

    [Fact]
    public void ARouteNamesItsCities()
    {
        // The first city counts in ten thousands: 12 * 10000 + 345 = 120345. Truncating division
        // splits -10001 into -1 and -1.
        Assert.Equal(120345, GlobalWarHelper.GetAirlineId(12, 345));
        Assert.Equal((12, 345), (GlobalWarHelper.GetFromCityId(120345), GlobalWarHelper.GetToCityId(120345)));
        Assert.Equal((-1, -1), (GlobalWarHelper.GetFromCityId(-10001), GlobalWarHelper.GetToCityId(-10001)));
    }

    /// <summary>
    /// The region decides the day: 20:00 UTC on Sunday is 04:00 on Monday in China, hence 240311.
    /// Years before 2010 lose their leading zero, so 2005-01-03 becomes 50103.
    /// </summary>
    [Theory]
    [InlineData("Global", "2024-03-10 20:00", 240304, 240226)] // a Sunday evening
    [InlineData("China", "2024-03-10 20:00", 240311, 240304)] // there it is Monday already
    [InlineData("Global", "2005-01-03 00:00", 50103, 41227)]
    public void AWeekIsNamedByItsMonday(string region, string utc, int thisWeek, int lastWeek)
    {
        GameConfig.ServerRegionValue = region;
        new WorldObject().AddComponent<TimeManager>().ResetServerTime(new DateTimeOffset(DateTime.Parse(utc), TimeSpan.Zero).ToUnixTimeMilliseconds());
        Assert.Equal((thisWeek, lastWeek), (GlobalWarHelper.GetThisWeekBidSeq(), GlobalWarHelper.GetLastWeekBidSeq()));
    }
}
