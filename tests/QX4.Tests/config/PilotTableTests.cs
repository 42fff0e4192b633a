/*
 * Checks the pilot tables against one shared set of small files installed by the constructor. A
 * pilot's bonus runs through nearly all of them: experience gives the level, the grade and the
 * authorization scale the values, and the coat adds its own. The tests after it take the parts one
 * by one: injuries, coats, recruits and levels. Changing a number in the constructor can therefore
 * break several tests.
 */
using Zarn;

namespace QX4.Tests;

public class PilotTableTests
{
    public PilotTableTests()
    {
        Engine.Reset();
        // Some entries are wrong on purpose: "Armor" and "1" are no attribute names and must not
        // add their 99, coat 81 is no object, and recruit 9 has no pilot.
        TestContent.Use(
            ("config/planeEtcInfo.json", """{ "101": { "cat": "S" } }"""),
            ("config/planeBaseProperty.json", """{ "pilotHurtByCannonRate": { "val": 0.2 } }"""),
            ("config/pilotCfgData.json", """
                {
                  "7": {
                    "Quality": 4,
                    "AddAttr": [
                      { "AttrType": "armor", "AttrValue": 10, "AddValue": 2 },
                      { "AttrType": "Armor", "AttrValue": 99 },
                      { "AttrType": "1", "AttrValue": 99 },
                      { "AttrType": "agility", "AttrValue": 1 }
                    ]
                  },
                  "8": { "Quality": 3 }
                }
                """),
            ("config/pilotCoatCfgData.json", """
                {
                  "70": { "Suit": 7 }, "71": { "Suit": 7, "Type": 1, "AddAttr": [{ "AttrType": "armor", "AttrValue": 5 }, { "AttrType": "planeSpeed", "AttrValue": 3 }] },
                  "72": { "Suit": 7.4 }, "80": { "Suit": 8, "Type": 1 }, "81": 5
                }
                """),
            ("config/pilotRecruitCfgData.json", """{ "7": 30, "8": 10, "9": 60 }"""),
            ("config/pilotMiscCfgData.json", """
                {
                  "GradeAddAttr": { "2": 0.5 }, "GradeLimit": { "302": 2, "301": 1, "303": 0 },
                  "LevelExp": { "3": 250, "1": 0, "2": 100 }, "AuthConsume": { "2": "10#500" }, "AuthEffect": { "103": 0.5 }
                }
                """));
    }

    /// <summary>
    /// 250 experience reaches level 3, which adds AddValue twice; 99 stays at level 1 and adds
    /// none, giving 10 × 1.5 × 0.5 = 7.5. The 1.5 is 1 plus the 0.5 of grade 2, and the other 0.5
    /// comes from AuthEffect. The coat's values are added afterwards and are not scaled.
    /// </summary>
    [Theory]
    [InlineData(250, GetPilotAttrMode.Default, "armor=15.5 agility=0.75 planeSpeed=3")] // (10 + 2 × 2) × 1.5 × 0.5 + 5
    [InlineData(99, GetPilotAttrMode.IgnoreCoat, "armor=7.5 agility=0.75")]
    public void APilotsBonusGrowsAndItsCoatAdds(int exp, GetPilotAttrMode mode, string expected)
    {
        var pilot = new CallArgPilotMember { CfgId = 7, Plane = 101, Exp = exp, Auth = 1, Grade = 2, Coat = 71 };
        var bonuses = CfgDataCollection.GetPilotCfgData().GetPilotAddAttrWithMode(pilot, mode);
        Assert.Equal(expected, string.Join(' ', bonuses.Select(bonus => FormattableString.Invariant($"{bonus.Key}={bonus.Value}"))));
        // A pilot missing from the table gives no bonus and no exception.
        Assert.Empty(PilotUtils.GetPilotAddAttr(pilot with { CfgId = 1 }, GameContext.Context, mode));
    }

    /// <summary>
    /// The base rate is multiplied by 1 + ability - protection: 0.2 × (1 + 0.1 - 0.3) = 0.16. With
    /// a protection of 1.5 this would be negative and is held at 0. Missiles have no rate in the
    /// table and stay at 0.
    /// </summary>
    [Theory]
    [InlineData(DamageSource.Cannon, 0.1f, 0.3f, 0.16f)]
    [InlineData(DamageSource.Cannon, 0, 1.5f, 0)]
    [InlineData(DamageSource.Missile, 0, 0, 0)]
    [InlineData(DamageSource.Laser, 1, 0, 0)]
    public void PilotsAreHurtByChance(DamageSource source, float ability, float protection, float rate) =>
        Assert.Equal(rate, PilotUtils.CalcHitPilotRate(source, ability, protection, GameContext.Context), 5);

    [Fact]
    public void PilotsWearTheirOwnCoats()
    {
        var coats = CfgDataCollection.GetPilotCoatCfgData();
        // A wish counts only if the coat's Suit is the pilot. Otherwise the pilot's coat without a
        // Type is used; 70 and 72 both qualify, as 7.4 counts as 7, and the later one wins. Pilot
        // 8 has only a coat with Type 1, so the answer is 0.
        Assert.Equal([72, 71, 72, 72, 0], new[] { (7, 0), (7, 71), (7, 80), (7, 5), (8, 71) }.Select(wish => coats.GetValidCoatId(wish.Item1, wish.Item2)));
    }

    [Fact]
    public void RecruitsAreCountedByQuality()
    {
        var recruits = CfgDataCollection.GetPilotRecruitCfgData();
        // Recruit 9 has no pilot and is left out of the total: 10 / 40 for quality 3 and 30 / 40
        // for quality 4.
        Assert.Equal([0.25f, 0.75f, 0], new[] { 3, 4, 5 }.Select(recruits.GetProbByPilotQuality));
    }

    [Fact]
    public void LevelsFollowFromExperience()
    {
        var growth = CfgDataCollection.GetPilotMiscCfgData();
        // Too little experience still gives level 1, and too much stops at the highest level. The
        // levels stand out of order in the file, so the lookup can't rely on its order.
        Assert.Equal([1, 1, 2, 3], new[] { -5, 99, 100, 1000 }.Select(growth.GetLevel));
        // This is the step to the next level, 250 - 100 = 150 for level 2, and 0 from the last
        // level on.
        Assert.Equal([100, 150, 0, 0], new[] { 1, 2, 3, 4 }.Select(growth.GetUpgradeNeedExp));
        Assert.Equal((2, 0, 3), (growth.GetGradeLimit(3), growth.GetGradeLimit(4), growth.MaxLevel));
        Assert.Equal(new AuthConsumeItem(10, 500), growth.GetAuthConsume(2));
    }
}
