/*
 * Plays seeded battles through AiArena and checks the figures of their reports against broad
 * limits. The constructor loads the battle, and since xUnit makes an instance per test, each test
 * starts from a fresh game.
 */
using Zarn;

namespace QX4.Tests.Battle;

/// <summary>Real battles between AI planes with the shipped tables. "benchmarks -- ai" is the long form.</summary>
public class AiBattleTests
{
    public AiBattleTests() => AiArena.Open();

    [Fact]
    public void FourAgainstFourFightOverTheMountains()
    {
        var fight = AiArena.TeamFight(seed: 1, seconds: 180);

        Assert.Empty(fight.Errors);
        Assert.True(fight.ShotDown(Camp.Red) > 0 && fight.ShotDown(Camp.Blue) > 0);
        Assert.True(fight.CannonHits > 0 && fight.Aerobatics > 0 && fight.DecoyReleases > 0);
        Assert.InRange(fight.Crashes, 0, 1);
        Assert.InRange(fight.LongestSecondsOutside, 0, 10);
        Assert.InRange(fight.FallBackShare, 0, 0.05);
    }

    [Fact]
    public void AnAceBeatsANovice()
    {
        // The novice flies blue, so a duel adds one only if he is shot down; his crash or a
        // timeout adds nothing.
        var wins = Enumerable.Range(1, 10).Sum(seed => AiArena.Duel(seed, AiArena.Ace, AiArena.Novice).ShotDown(Camp.Blue));
        Assert.InRange(wins, 8, 10);
    }

    [Fact]
    public void TheSameSeedGivesTheSameBattle()
    {
        var first = Fight();
        // The constructor has prepared only the first fight; the second needs the same fresh
        // start. Positions and health are then compared without tolerance.
        AiArena.Open();
        Assert.Equal(first, Fight());

        static List<(Vector3, float)> Fight()
        {
            AiArena.TeamFight(seed: 2, seconds: 45);
            return BattleContext.AiPlaneEntityList.ConvertAll(brain => (brain.AITrans.Position, brain.PlaneAction.HP));
        }
    }

    /// <summary>A shot allocates its room event, so the weapons are off here.</summary>
    [Fact]
    public void ManoeuvringBrainsAllocateNothing()
    {
        AiArena.Begin(seed: 3);
        for (var i = 0; i < 12; i++)
            AiArena.Spawn(20001 + i, i % 2 == 0 ? Camp.Red : Camp.Blue, bearing: 30 * i).GetAIPlaneEntity()!.MajorStateMachine.FireStateMachine.ClearAllState();

        // This stretch is not measured, so what the brains allocate while starting up does not
        // count.
        Engine.StepFor(20);
        Assert.Equal(0, Garbage.Of(() => Engine.StepFor(10)));
    }
}
