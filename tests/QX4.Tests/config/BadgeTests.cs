/*
 * Reads badges from their text form, from a plane's saved slots and from the pools they are drawn
 * from. The constructor resets the engine and then installs three small tables, in which badges 12
 * and 13 share the pool "ace" and 14 has none. The tests find these tables through the loaders, so
 * the reset has to come first.
 */
using Zarn;

namespace QX4.Tests;

public class BadgeTests
{
    public BadgeTests()
    {
        Engine.Reset();
        TestContent.Use(
            ("config/badgeEtc.json", """{ "12": { "prob": "ace", "pri": "gold:5", "tt": 1 }, "13": { "prob": "ace", "pri": "gold:5" }, "14": { "pri": "gold:5" } }"""),
            ("config/badgeAttr.json", """{ "ace": { "51": { "val": 0.5 } } }"""),
            ("config/BadgeSlotParams.json", """
                {
                  "is": "BadgeSlotParams",
                  "SlotParams": { "101": [{ "distance": 9, "euler": [0, 90, 0] }, { "distance": 0.5, "euler": [0, 90, 0] }, { "distance": 9, "euler": [0, 0.5, 0] }] }
                }
                """));
    }

    /// <summary>
    /// Parts that are missing, unreadable or negative become 0. The scale follows the second
    /// number, held between 1 and 3: 0 gives 1, 2 gives 2 and 5 gives 3. Badge 14 has no effect
    /// because it names no pool in badgeAttr.
    /// </summary>
    [Theory]
    [InlineData("12@51_2_90_1", "12@51_2_90_1", 0.5f, 2)]
    [InlineData("14@51_5_1_-1", "14@51_5_1_0", 0, 3)]
    [InlineData("12@x_2", "12@0_2_0_0", 0, 2)]
    [InlineData("12", "12@0_0_0_0", 0, 1)]
    [InlineData("", "0@0_0_0_0", 0, 1)]
    public void ABadgesTextIsReadAsFarAsItGoes(string text, string written, float effect, int scale)
    {
        var badge = BadgeData.FromString(text);
        Assert.Equal((written, effect, scale), (badge.ToString(), badge.effectValue, badge.Scale));
    }

    [Fact]
    public void APlaneWearsBadgesInItsSlots()
    {
        var worn = BadgeCfgData.ParseCompleteBadgeInfo((Dictionary<string, object?>)Json.Parse("""{ "0": "1", "-1": "1", "x": "1", "3": "12", "2": 13 }""")!);
        // Slots that are no positive number are dropped; the rest keep the order of the text, and
        // a badge may be written as text or as a number.
        Assert.Equal([(3, 12), (2, 13)], worn.Select(badge => (badge.Key, badge.Value.badgeId)));

        var places = Loader.ScriptableConfigLoader<BadgeSlotParams>("BadgeSlotParams")!;
        Assert.Equal([false, true, false, false, false], Enumerable.Range(0, 5).Select(slot => places.GetSlotParams(101, slot) != null));
    }

    [Fact]
    public void BadgesOfAPoolAreDrawnTogether()
    {
        var badges = CfgDataCollection.GetBadgeCfgData();
        // Fifty draws give both badges of the pool ample chance to turn up.
        Assert.Equal([12, 13], Enumerable.Range(0, 50).Select(_ => badges.GetRandomBadgeId("ace")).Distinct().Order());
        Assert.Equal(0, badges.GetRandomBadgeId("elite"));
    }
}
