/*
 * Checks calculations of the AI as plain functions: bearing sectors, banking, angle clamping, the
 * firing cone, the choice of a dodge and the level of a pilot. Each theory row makes one static
 * call and compares its result, with the engine reset before each case because xUnit builds the
 * class anew. The last test takes no rows but walks the configured pilots and their grades, so it
 * guards the data and not a formula.
 */
using Zarn;

namespace QX4.Tests.Battle;

/// <summary>The AI's rules that need no plane.</summary>
public class AiRuleTests
{
    public AiRuleTests() => Engine.Reset();

    /// <summary>
    /// Sectors span 45 degrees: (10, 100) bears about 6 degrees and gives 1, (100, -10) about 96
    /// and gives 3. Dead ahead belongs to 8, dead astern to 5.
    /// </summary>
    [Theory]
    [InlineData(0, 100, 8)]
    [InlineData(10, 100, 1)]
    [InlineData(100, 10, 2)]
    [InlineData(100, -10, 3)]
    [InlineData(10, -100, 4)]
    [InlineData(0, -100, 5)]
    [InlineData(-100, -10, 6)]
    [InlineData(-100, 10, 7)]
    public void SectorsRunClockwiseAndIgnoreHeight(float x, float z, int sector) =>
        Assert.Equal(sector, AIUtils.CalcRelativeArea(new WorldObject().Transform, new Vector3(x, 900, z)));

    /// <summary>
    /// Starting at 350 makes most turns cross north: 350 to 370 has to count as 20, not as -340.
    /// </summary>
    [Theory]
    [InlineData(5, 0)]
    [InlineData(20, -41.5)]
    [InlineData(-20, 41.5)]
    [InlineData(120, -45)]
    public void APlaneBanksIntoTheTurnThatIsLeft(float turn, float bank) =>
        Assert.Equal(bank, AIUtils.getRotateZ_new(Mathx.Euler(0, 350, 0), Mathx.Euler(0, 350 + turn, 0)), 0.01);

    /// <summary>
    /// Arcs run upward from the first end to the second and may cross zero. At 240 both ends are
    /// 150 away, and the tie goes to the first.
    /// </summary>
    [Theory]
    [InlineData(200, 30, 90, 90)]
    [InlineData(240, 30, 90, 30)]
    [InlineData(10, 30, 90, 30)]
    [InlineData(100, 200, 300, 200)]
    [InlineData(10, 200, 300, 300)]
    [InlineData(100, 300, 60, 60)]
    [InlineData(200, -60, 60, 300)]
    [InlineData(-30, 300, 420, 330)]
    public void AnAngleSnapsToTheNearerEndOfAnArc(float angle, float from, float to, float clamped) =>
        Assert.Equal(clamped, MathUtil.ClampAngle(angle, from, to));

    /// <summary>
    /// The rows fit 30 * (distance / 1000)², so 1200 gives 43.2; 2000 would give 120 but stops at
    /// 48, which is 0.8 * 60.
    /// </summary>
    [Theory]
    [InlineData(500, 7.5)]
    [InlineData(1200, 43.2)]
    [InlineData(2000, 48)]
    public void TheFiringConeNarrowsUpClose(float distance, float angle) =>
        Assert.Equal(angle, AIPlaneFireState_PrepareFire.SightAngle(distance * distance, canSeeAngle: 30, missileMaxRotateAngle: 60), 0.01);

    /// <summary>
    /// One draw is split at 0.1, at 0.1 + 0.2 and at the total chance of 0.5; what lies between 0.3
    /// and 0.5 becomes a roll.
    /// </summary>
    [Theory]
    [InlineData(0.05, AIAerobaticType.back)]
    [InlineData(0.25, AIAerobaticType.top)]
    [InlineData(0.4, AIAerobaticType.right)]
    [InlineData(0.6, AIAerobaticType.none)]
    public void OneDrawChoosesTheDodge(float draw, AIAerobaticType dodge) => Assert.Equal(
        dodge, AIPlaneGlobalState_GlobalAerobatic.ChooseDodge(draw, 0.5f, new AiGradeParam { flipFlopProb = 0.1f, climboutProb = 0.2f }, missileIsOnRight: true));

    [Theory]
    [InlineData(4, 7, 3)]
    [InlineData(0, 3, 1)]
    [InlineData(30, 0, 10)]
    public void InARoomTheLevelFollowsThePlayers(int matchArea, int medalArea, int level) =>
        Assert.Equal(level, AIPlaneEntity.OnlineLevel(matchArea, medalArea));

    [Fact]
    public void EveryPilotHasSomeDodgeChanceLeftForRolls()
    {
        var inRooms = Enumerable.Range(1, 10).Select(AIPlaneEntity.MakeAIBehaviourParam);
        foreach (var pilot in inRooms.Concat(CfgDataCollection.GetAiBehaviourParamCfgData().DataDic.Values))
        {
            // The sum must stay strictly below the dodge chance, since rolls get only the span
            // between them.
            var grade = CfgDataCollection.GetAiGradeParamCfgData().GetAiGradeParam(pilot.behaviourLevel)!;
            Assert.True(grade.flipFlopProb + grade.climboutProb < pilot.dodgeMissileProb, $"Level {pilot.behaviourLevel} never rolls.");
        }
    }
}
