/*
 * Lets three legacy planes a side fight until time is up or one is lost, and checks the search
 * time of attack runs on its own. Flown states and decoys are read from the brains themselves,
 * hits and losses from the report.
 */
using Zarn;

namespace QX4.Tests.Battle;

/// <summary>The legacy brain against itself over the mountains.</summary>
public sealed class LegacyAiTests
{
    const int Novice = 11001;
    const int Veteran = 11006;
    const int Boss = 11303;

    [Fact]
    public void PilotsFightWithEveryKindOfStateAndStayOffTheGround()
    {
        AiArena.Open();
        AiArena.Begin(seed: 1);
        using var report = new AiBattleReport();
        // ToList spawns the planes once; the bare query would spawn new ones at each enumeration.
        var planes = new[] { Novice, Veteran, Boss, Boss, Veteran, Novice }.Select((id, i) => AiArena.Spawn(id, i < 3 ? Camp.Red : Camp.Blue, i * 60)).ToList();
        // With so much health the planes can take hits for the whole fight; a single loss ends the
        // loop and fails the test.
        foreach (var plane in planes) ((AIPlaneAction)plane.Action!).SetHpScale(1000);
        var brains = planes.ConvertAll(plane => (AIEntity)plane.GetComponent<AIControl>()!.AiEntity!);

        var flown = new HashSet<Type>();
        while (report.Seconds < 300 && report.Losses.Count == 0)
        {
            report.Step();
            flown.UnionWith(brains.Select(brain => brain.sm.FlyingState!.GetType()));
        }

        Assert.Empty(report.Losses);
        Assert.Empty(report.Errors);
        Assert.True(report.MissileHits.Count > 3 && report.CannonHits > 10, $"{report.MissileHits.Count} missiles and {report.CannonHits} bullets hit.");
        Assert.Superset(new HashSet<Type> { typeof(AIMs_mid), typeof(AIMs_near_leftCircle), typeof(AIAerobaticState), typeof(AvoidObstacleState) }, flown);
        // Holds both ways: each boss must have released a decoy, and no other pilot may.
        Assert.All(brains, brain => Assert.Equal(brain.aiPlaneAction.AiID == Boss, brain.aiPlaneAction.LastDecoyFireId > 0));
    }

    /// <summary>
    /// The rows fit 6 / health with a ceiling of 12: 0.75 gives 8, and 0.1 gives 12, not 60. The
    /// last wave halves the result, and wave 9 of 4 counts as the last.
    /// </summary>
    [Theory]
    [InlineData(1f, 1, 4, 6f)]
    [InlineData(0.75f, 1, 4, 8f)]
    [InlineData(0.1f, 1, 4, 12f)]
    [InlineData(1f, 4, 4, 3f)]
    [InlineData(0.5f, 9, 4, 6f)]
    [InlineData(1f, 0, 0, 12f)]
    public void AttackRunsAdaptToThePlayersHealthAndTheWavesLeft(float health, int wave, int waves, float seconds) =>
        Assert.Equal(seconds, SearchTargetState.AdaptSearchTime(6, health, wave, waves), 0.001f);
}
