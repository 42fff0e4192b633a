/*
 * Sets up a capture-the-flag battle without a room and checks which major state or target the red
 * pilots choose. The constructor loads the flag script and places one base and one flag for each
 * side, 3000 m behind and ahead of the start. Tell then replaces the status and carrier of both
 * flags, after which the tests step the engine until the brains react. These pilots are not
 * frozen, as the reaction of the whole brain is wanted; only their companions and enemies hang
 * still.
 */
using Zarn;
using Zarn.QX4;
using static Zarn.AIPlaneStateType;
using static Zarn.BattleFlagStatus;

namespace QX4.Tests.Battle;

/// <summary>What AI pilots do about flags. The pilot is red and heads along z.</summary>
public sealed class AiFlagTests : AiFixture
{
    static readonly Vector3 own = Start + new Vector3(0, 0, -3000);
    static readonly Vector3 theirs = Start + new Vector3(0, 0, 3000);

    public AiFlagTests()
    {
        BattleContext.GameMode = GameMode.Demo_AI_CFB; // its rules, without a room
        LunoEnvManager.Inst.Env.Run("require('battle.BattleFlagMgr')");
        BattleFlagMgr.UpdateBases([new BattleFlagBase(Camp.Red, own), new BattleFlagBase(Camp.Blue, theirs)]);
        BattleFlagMgr.UpdateFlags([new BattleFlag(Camp.Red, own), new BattleFlag(Camp.Blue, theirs)]);
    }

    [Theory]
    [InlineData(AtTheBase, Moving, true, Flag_Holding)]
    [InlineData(Idle, Moving, true, Flag_Recapture)]
    [InlineData(AtTheBase, Moving, false, Flag_Protect)]
    [InlineData(Idle, AtTheBase, false, Flag_Recapture)]
    public void TheFlagsDecideWhatAPilotDoes(BattleFlagStatus ownFlag, BattleFlagStatus enemyFlag, bool hasIt, AIPlaneStateType expected)
    {
        var (brain, mate) = (Pilot(), Dummy(new Vector3(900, 0, 0), Camp.Red));
        // A carrier is named only while the enemy flag is moving: the pilot himself if he has it,
        // otherwise his mate. The own flag is never moving in these rows, so its thief is 0.
        Tell(ownFlag, 0, enemyFlag, enemyFlag == Moving ? hasIt ? brain.Unit.HashCode : mate.HashCode : 0);
        // The state may be drawn late and end again, so it is enough that it is active once within
        // the minute.
        Assert.True(Within(60, () => brain.IsMajorStateActive(expected)));
    }

    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 30)]
    public void EverybodyHuntsWhoeverHasTheOwnFlag(bool hasTheOther, float seconds)
    {
        var brain = Pilot();
        var mate = Dummy(new Vector3(900, 0, 0), Camp.Red);
        var thief = Dummy(new Vector3(0, 0, 2500));
        // This enemy is ahead and much nearer than the thief, so picking the thief shows that the
        // stolen flag counts for more than the distance.
        Dummy(new Vector3(0, 0, 800));
        Tell(Moving, thief.HashCode, Moving, hasTheOther ? brain.Unit.HashCode : mate.HashCode);
        // A pilot who carries the other flag himself has to react within 5 seconds; while a mate
        // carries it, 30 are allowed.
        Assert.True(Within(seconds, () => brain.AttackTargetUnit == thief));
        Assert.False(brain.IsMajorStateActive(Flag_Protect));
    }

    [Fact]
    public void OnePilotOfASideGoesForTheFlagAndPassesThroughIt()
    {
        var (first, second) = (Pilot(), Pilot(Start + new Vector3(500, 0, 0)));
        Assert.True(Within(60, () => first.IsMajorStateActive(Flag_Capturing) || second.IsMajorStateActive(Flag_Capturing)));
        // Either pilot may go first, so the roles are assigned by what happened.
        var (taker, other) = first.IsMajorStateActive(Flag_Capturing) ? (first, second) : (second, first);
        Assert.True(Within(40, () =>
        {
            // The assertion sits inside the condition and is checked in each frame of the
            // approach, so a brief second capture would fail too. The wait ends when the taker is
            // within 60 m of the flag.
            Assert.False(other.IsMajorStateActive(Flag_Capturing));
            return Vector3.Distance(taker.AITrans.Position, theirs) < 60;
        }));

        // Once the other pilot is said to have the flag, the taker must drop his capture within a
        // tenth of a second.
        Tell(AtTheBase, 0, Moving, other.Unit.HashCode);
        Engine.StepFor(0.1);
        Assert.False(taker.IsMajorStateActive(Flag_Capturing));
    }

    [Fact]
    public void AFlagThatAPlayerIsAboutToTakeIsLeftToThePlayer()
    {
        var (pilot, player) = (Pilot(), Dummy(new Vector3(0, 0, 1500), Camp.Red));
        Assert.True(Within(60, () => pilot.IsMajorStateActive(Flag_Capturing)));
        // The frozen mate heads for the flag from the start, but holds the pilot back only once a
        // person drives him.
        player.UnitManType = UnitManType.Player;
        Engine.StepFor(0.1);
        Repeat(20, () => Assert.False(pilot.IsMajorStateActive(Flag_Capturing)));

        // Turning the player's view by 90 degrees, away from the flag, is enough to release it,
        // although his plane has not moved.
        player.ViewRoot()!.Rotation = Mathx.Euler(0, 90, 0);
        Assert.True(Within(60, () => pilot.IsMajorStateActive(Flag_Capturing)));
    }

    /// <summary>
    /// Arguments are seen from the red side: first the own flag and who stole it, then the enemy's
    /// and who carries it. Both flags stay at their bases even when they are said to be moving.
    /// </summary>
    static void Tell(BattleFlagStatus ownFlag, int thief, BattleFlagStatus enemyFlag, int carrier) => BattleFlagMgr.UpdateFlags(
        [new BattleFlag(Camp.Red, own) { flagStatus = ownFlag, hashCode = thief }, new BattleFlag(Camp.Blue, theirs) { flagStatus = enemyFlag, hashCode = carrier }]);
}
