/*
 * Checks whom an AI pilot attacks, when he fires and how he answers a missile. Dummies hang still
 * around him as friends, enemies or buildings, and Hit lets one of them damage another. Pilots are
 * mostly frozen, and the test then runs just the search, fire or whole state machine, so that
 * distances and angles stay as they were set up. Shots are counted through the last fire ids of
 * the plane's action.
 */
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

public class AiCombatTests : AiFixture
{
    [Fact]
    public void APilotPrefersTheEnemyAheadAndNeverChoosesAFriendOrAnInvincibleUnit()
    {
        var brain = Freeze(Pilot());
        // The friend and the invincible enemy are closer than both valid targets, so a choice by
        // distance alone would pick them.
        Dummy(new Vector3(0, 0, 100), Camp.Red);
        Dummy(new Vector3(0, 0, 200)).GodMode = 1;
        var (ahead, behind) = (Dummy(new Vector3(0, 0, 500)), Dummy(new Vector3(0, 0, -5000)));

        var choices = Enumerable.Range(0, 200).Select(_ =>
        {
            brain.MajorStateMachine.SearchTargetStateMachine.SearchTargetByWeight();
            return brain.AttackTargetUnit;
        }).ToList();
        // The choice is drawn by weight. The lower bound demands a clear preference for the enemy
        // ahead, and the upper bound of 199 demands that the one behind is drawn at least once in
        // 200.
        Assert.InRange(choices.Count(unit => unit == ahead), 160, 199);
        Assert.All(choices, unit => Assert.True(unit == ahead || unit == behind));
    }

    [Fact]
    public void APilotWhoseTargetDiesHasTheNextOneAtOnce()
    {
        var brain = Pilot();
        var (first, second) = (Dummy(new Vector3(0, 0, 5000)), Dummy(new Vector3(0, 0, -5000)));
        brain.SetAttackTarget(first);
        Engine.Step();
        first.DestroyUnit();
        // This brain is not frozen, because it has to find the second enemy by itself, within
        // about three frames.
        Engine.StepFor(0.05);
        Assert.Equal(second, brain.AttackTargetUnit);
    }

    [Fact]
    public void APilotTurnsOnHisAttackerButNotOnEveryNewOne()
    {
        var brain = Freeze(Pilot());
        var friend = Dummy(Vector3.One, Camp.Red);
        var first = Dummy(new Vector3(0, 0, -5000));
        var second = Dummy(new Vector3(0, 0, 500));
        // A hit on a friend must leave the pilot without a target; only a hit on himself turns him
        // on the attacker.
        Hit(friend, first);
        Assert.False(brain.HasTarget);

        Hit(brain.Unit, first);
        // Even 14 seconds later, and with the second attacker nearer and straight ahead, the first
        // one remains the target.
        Engine.StepFor(14);
        Hit(brain.Unit, second);
        Assert.Equal(first, brain.AttackTargetUnit);
    }

    [Fact]
    public void AfterGameOverABrainHearsNothingAndItsPlaneStands()
    {
        var brain = Pilot();
        var attacker = Dummy(new Vector3(0, 0, 500));
        BattleContext.ClearOnGameOver();
        // While the battle runs, such a hit would give the pilot a target. After the clearing it
        // must not reach him, and he stays in place although he isn't frozen.
        Hit(brain.Unit, attacker);
        Engine.StepFor(1);
        Assert.False(brain.HasTarget);
        Assert.Equal(Start, brain.AITrans.Position);
        Assert.Empty(BattleContext.AiPlaneEntityList);
    }

    [Theory]
    [InlineData(5, false)]
    [InlineData(30, true)]
    public void InBaseDefenceAPilotDefendsABadlyDamagedBuilding(float damage, bool defends)
    {
        BattleContext.GameMode = GameMode.Demo_BDB;
        var brain = Freeze(Pilot());
        var building = Dummy(new Vector3(3000, 0, 0), Camp.Red);
        var attacker = Dummy(new Vector3(0, 0, -7000));
        var other = Dummy(new Vector3(0, 0, 500));
        building.UnitType = UnitType.Building;
        brain.SetAttackTarget(other);
        // The building has 50 hit points from PlaneData. A hit of 5 leaves 45, which is no reason
        // to defend it, and one of 30 leaves 20, which is.
        Hit(building, attacker, damage);
        CfgDataCollection.GetAiLocationWeightCfgData().Load("""{ "-1": "9000", "8": "1" }"""); // only a target ahead can be drawn

        var wasChosen = false;
        Repeat(5.1f, () =>
        {
            brain.MajorStateMachine.SearchTargetStateMachine.ExcuteMachine();
            // The choice is collected over all frames, since a later search may replace the
            // attacker. He hangs behind the pilot, where the weights rule him out, so he can only
            // be chosen for the building's sake.
            wasChosen |= brain.AttackTargetUnit == attacker;
        });
        Assert.Equal(defends, wasChosen);
    }

    [Theory]
    [InlineData(0, 900, 1, 1)]
    [InlineData(0, 2000, 1, 0)] // beyond the cannon's distance
    [InlineData(0, 2400, 0, 0)] // beyond the lock range
    [InlineData(450, 1200, 1, 0)] // inside the cone, but too far off the nose for the cannon
    [InlineData(100, 500, 0, 0)] // outside the narrow cone up close
    public void APilotFiresAMissileFirstAndThenABurst(float x, float z, int missiles, int bursts)
    {
        var brain = Freeze(Pilot());
        brain.BehaviourParam.doubleMissileProb = 0;
        brain.SetAttackTarget(Dummy(new Vector3(x, 0, z)));
        // The cone widens with distance: (450, 1200) is about 21 degrees off the nose at 1280 m
        // and still gets a missile, while (100, 500) is only 11 degrees off at 510 m and gets
        // none.
        Repeat(1, brain.MajorStateMachine.FireStateMachine.ExcuteMachine);
        Assert.Equal((missiles, bursts), (brain.PlaneAction.LastMissileFireId, brain.PlaneAction.LastCannonFireId));
    }

    /// <summary>So that he can survive the first half minute of a fight against several aces.</summary>
    [Theory]
    [InlineData(0, false, 1)]
    [InlineData(180, false, 0)] // he flies towards the pilot
    [InlineData(0, true, 0)] // a missile of somebody else follows him already
    public void APersonIsAttackedByOneMissileAtATimeAndNeverFromTheFront(float heading, bool isFollowed, int missiles)
    {
        var brain = Freeze(Pilot());
        // A pair of missiles is made certain here, so that a single launch must come from the rule
        // for persons and not from chance.
        brain.BehaviourParam.doubleMissileProb = 1;
        var person = Dummy(new Vector3(0, 0, 1500));
        (person.UnitManType, person.Transform.Euler) = (UnitManType.Player, new Vector3(0, heading, 0));
        brain.SetAttackTarget(person);
        // A frozen red plane launches first, so the person already has a missile after him when
        // the pilot considers his own.
        if (isFollowed) ((AIPlaneAction)Dummy(new Vector3(0, 0, -3000), Camp.Red).Action!).MissileFire(person);
        Repeat(4, brain.MajorStateMachine.FireStateMachine.ExcuteMachine); // his plane may still come in for two
        Assert.Equal(missiles, brain.PlaneAction.LastMissileFireId);
    }

    [Theory]
    [InlineData(-700, 1, true)]
    [InlineData(700, 0, true)]
    [InlineData(-900, 0, false)]
    public void APilotDodgesANearMissileAndDropsDecoysWhenItIsBehind(float z, int decoys, bool dodges)
    {
        var brain = Freeze(Pilot());
        // Both reactions are made certain, which leaves the distance and the side of the missile
        // to decide.
        brain.BehaviourParam.releaseDecoyProb = brain.BehaviourParam.dodgeMissileProb = 1;
        Engine.StepFor(1.1);
        ((AIPlaneAction)Dummy(new Vector3(0, 0, z)).Action!).MissileFire(brain.Unit);

        // The engine doesn't step between these calls, so the missile stays where it was launched:
        // 700 m away is near enough for a dodge, 900 m is not.
        for (var frame = 0; frame < 3; frame++) brain.ExecuteMachine();
        Assert.Equal((decoys, dodges), (brain.PlaneAction.LastDecoyFireId, brain.IsInAerobatic));
    }

    /// <summary>
    /// The default damage of 1 leaves 49 of 50 hit points, so the victim survives and only the
    /// reaction to the hit is seen.
    /// </summary>
    static void Hit(UnitManager victim, UnitManager attacker, float damage = 1) => victim.ApplyDamage(attacker.HashCode, damage, DamageSource.Cannon, out _);
}
