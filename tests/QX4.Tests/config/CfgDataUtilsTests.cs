/*
 * Checks small helpers that read rewards, city levels and host names from ids and text, and the
 * cache of team data. Only the cache has state that outlives a call, so only its test resets the
 * engine.
 */
using Zarn;

namespace QX4.Tests;

public class CfgDataUtilsTests
{
    /// <summary>
    /// Entries without a number after the colon are skipped, and of "b:2:3" just the 2 counts. Text
    /// with no usable entry gives an empty list, but empty text gives null.
    /// </summary>
    [Theory]
    [InlineData("1001:5,2002: 10", "1001=5 2002=10")]
    [InlineData("a:1,,b:2:3,c,d:x", "a=1 b=2")]
    [InlineData("a", "")]
    [InlineData("", null)]
    public void RewardsAreReadFromText(string text, string? expected)
    {
        var rewards = CfgDataUtils.ParseReward(text);
        Assert.Equal(expected, rewards == null ? null : string.Join(' ', rewards.Select(reward => $"{reward.id}={reward.amt}")));
    }

    [Theory]
    [InlineData(99, 6)]
    [InlineData(1234, 4)]
    [InlineData(900, 1)]
    [InlineData(-300, 6)]
    public void ACitysLevelFollowsFromItsId(int city, int level) => Assert.Equal(level, CfgDataUtils.GetCityLevelByCityId(city));

    [Theory]
    [InlineData("wss://play.example:443/room/1", "play.example:443")]
    [InlineData("play.example", "play.example")]
    public void AnAddressNamesItsHost(string url, string host) => Assert.Equal(host, CfgDataUtils.GetIpFromUrl(url));

    [Fact]
    public void TeamsAreRememberedUpToABrokenOne()
    {
        Engine.Reset();
        TeamDataCache.UpdateTeamBriefData(7, "Old", "12");
        // The 5 is no team and ends the reading, so team 8 is lost. Team 7 is replaced as a whole:
        // its old avatar 12 becomes 0.
        TeamDataCache.Load((Dictionary<string, object?>)Json.Parse("""{ "#TeamCache": [{ "id": 7, "NA": "New", "CL": 3 }, 5, { "id": 8, "NA": "Lost" }] }""")!);
        TeamDataCache.UpdateTeamBriefData(9, "Nine", "none");

        Assert.Equal(("New", 0, 3), (TeamDataCache.GetTeamName(7), TeamDataCache.GetTeamAvatar(7), TeamDataCache.GetTeamRegionColor(7)));
        Assert.Null(TeamDataCache.GetTeamBriefData(8));
        Assert.Equal("id = 9, avatar = 0, name = Nine, regionColor = 0", $"{TeamDataCache.GetTeamBriefData(9)}");
    }
}
