/*
 * Checks the manoeuvres of AI planes: where each one turns, when it ends and how the next is
 * picked. Most tests freeze the pilot and drive his state machine directly through ForceState,
 * EnterState, ReselectState or the picker. Others let the brain fly, because an aerobatic and the
 * rule about the master client show only in real movement. Time matters throughout, since states
 * end by duration or at periodic checks, and both advance only when the engine steps.
 */
using Zarn;
using Zarn.QX4;
using static Zarn.AIPlaneStateType;

namespace QX4.Tests.Battle;

public class AiManoeuvreTests : AiFixture
{
    /// <summary>The target hangs 1000 m to the right of the pilot, and heads along z like him.</summary>
    [Theory]
    [InlineData(FarTrace, 75, 105)]
    [InlineData(MidAdjustDir, 89, 91)]
    [InlineData(NearSpiralR, 89, 91)]
    [InlineData(NearMoveAway, 255, 285)]
    [InlineData(LowAiMidMoveAway, 255, 285)]
    [InlineData(MoveAwayMeleeCenter, 269, 271)]
    [InlineData(NearBacksideAdjustDis, 179, 181)]
    [InlineData(LowAiNearStraight, 29, 31)]
    [InlineData(FitBeCannonHitL2R, 62, 64)]
    public void AManoeuvreTurnsToItsHeading(AIPlaneStateType manoeuvre, float least, float most)
    {
        var brain = Freeze(Pilot());
        var row = CfgDataCollection.GetAiPlaneStateArgCfgData().DataMap[manoeuvre];
        // Both limits are raised to 60 seconds, so the state cannot run out before the plane has
        // finished turning.
        row.minDuration = row.maxDuration = 60;
        brain.SetAttackTarget(Dummy(new Vector3(1000, 0, 0)));
        brain.MajorStateMachine.ForceState(manoeuvre);

        Engine.Step(); // the clock then stands still, so that no check ends the state
        for (var frame = 0; frame < 400; frame++) Assert.True(brain.MajorStateMachine.CurrentState!.Excute());
        // The target is at a heading of 90, which explains the ranges: about 90 flies towards it,
        // about 270 away from it, and 180 turns back parallel to its course.
        Assert.InRange(brain.AITrans.Euler.Y, least, most);
    }

    [Fact]
    public void EveryStateThatCanBePickedHasAClassAndEndsByItself()
    {
        var brain = Freeze(Pilot());
        brain.SetAttackTarget(Dummy(new Vector3(300, 0, 900)));
        foreach (var row in CfgDataCollection.GetAiPlaneStateCondCfgData().DataList)
        {
            var state = brain.MajorStateMachine.InstanceState(row.stateType);
            Assert.Equal(row.stateType, state.StateType);
            brain.MajorStateMachine.EnterState(state);
            // The frozen brain doesn't execute the state meanwhile. The first call after the
            // longest duration must end it, whatever duration was drawn for it.
            Engine.StepFor(CfgDataCollection.GetAiPlaneStateArgCfgData().DataMap[row.stateType].maxDuration + 0.1);
            Assert.False(state.Excute(), $"{row.stateType} goes on.");
        }
    }

    [Fact]
    public void AnAttackEndsAtItsNextCheckWhenTheShotIsGone()
    {
        var brain = Freeze(Pilot());
        var target = Dummy(new Vector3(0, 0, 500));
        brain.SetAttackTarget(target);
        brain.MajorStateMachine.ForceState(NearDownSpeedAttack);
        var attack = brain.MajorStateMachine.CurrentState!;
        Assert.Equal(70.7, brain.RotateSpeed, 0.01);
        // While the target stays 500 m ahead, the periodic checks pass and the attack goes on.
        Repeat(1, () => Assert.True(attack.Excute()));

        target.Transform.Position = Start - new Vector3(0, 0, 500);
        Engine.StepFor(0.25);
        Assert.False(attack.Excute());
        // The state that gives up also makes the machine choose another, so no frame is left with
        // a finished state.
        Assert.NotSame(attack, brain.MajorStateMachine.CurrentState);
    }

    [Fact]
    public void AnAceNeverRunsStraightWithHisTargetOnHisTail()
    {
        var brain = Freeze(Pilot());
        brain.SetAttackTarget(Dummy(new Vector3(20, 0, -600)));
        var picks = Enumerable.Range(0, 300).Select(_ => brain.MajorStateMachine.StatePicker.PickAIStateType()).ToHashSet();
        // The first set holds what is allowed, and the picks must lie within it, though not all
        // four have to occur. 300 draws give a rarely drawn wrong state a good chance to show up.
        Assert.Subset(new HashSet<AIPlaneStateType> { NearDownSpeedRotate, NearRegSpeedRotate, NearUpSpeedRotate, NearFreeFly }, picks);
    }

    [Fact]
    public void TheFourthQuickReselectionFallsBackUntilThereIsAPause()
    {
        var machine = Freeze(Pilot()).MajorStateMachine;
        // The query is lazy: the pauses and reselections run only while Assert.Equal goes through
        // it, so reading it a second time would reselect again. Three selections 0.05 s apart are
        // accepted, the fourth gives FallBack, and a pause of 0.2 s ends the restriction.
        var entered = new[] { 1, 0.05, 0.05, 0.05, 0.2 }.Select(pause =>
        {
            Engine.StepFor(pause);
            machine.ReselectState();
            return machine.CurrentStateType;
        });
        Assert.Equal([NoTargetFreeFly, NoTargetFreeFly, NoTargetFreeFly, FallBack, NoTargetFreeFly], entered);
    }

    [Theory]
    [InlineData(AIAerobaticType.top, 0.94, 0.342, 0)]
    [InlineData(AIAerobaticType.back, 0, -1, 0)]
    [InlineData(AIAerobaticType.rapidBack, 0, -1, 0)]
    [InlineData(AIAerobaticType.left, 0, 1, -1)]
    [InlineData(AIAerobaticType.right, 0, 1, 1)]
    public void AnAerobaticEndsUprightOnItsNewHeading(AIAerobaticType aerobatic, float y, float z, int slide)
    {
        // The rows give the final direction: top ends in a climb of 70 degrees (sine 0.94, cosine
        // 0.342), both back loops reverse the course, and left and right keep it but shift the
        // plane sideways.
        var brain = Pilot();
        brain.MajorStateMachine.FireStateMachine.ClearAllState();
        brain.SetAttackTarget(Dummy(new Vector3(0, 0, -3000)));
        brain.MajorStateMachine.StartAerobatic(aerobatic);
        brain.MajorStateMachine.StartAerobatic(AIAerobaticType.top); // ignored while one runs

        // The wait stops at the first frame after the aerobatic, so the checks see the plane
        // before normal flight has turned it much.
        Assert.True(Within(8, () => !brain.IsInAerobatic));
        Assert.InRange(Mathx.Angle(brain.AITrans.Forward, new Vector3(0, y, z)), 0, 1);
        // The fighter can roll apart from the transform that steers it, so both must agree again
        // at the end.
        Assert.InRange(Mathx.Angle(brain.Fighter.Right, brain.AITrans.Right), 0, 1);
        Assert.True(brain.AITrans.Up.Y > 0);
        // The sign of slide turns a shift to the left into a positive number, so one range of 150
        // to 400 m serves both sides.
        if (slide != 0) Assert.InRange(brain.AITrans.Position.X * slide, 150, 400);
    }

    [Fact]
    public void APilotLeavesACrowdedMelee()
    {
        BattleContext.GameMode = GameMode.SCUFFLE;
        var brain = Freeze(Pilot());
        // Six enemies hang 100 to 600 m to the right. Each becomes the target in turn, and the
        // last and farthest one stays it.
        for (var i = 1; i <= 6; i++) brain.SetAttackTarget(Dummy(new Vector3(100 * i, 0, 0)));
        var trigger = brain.InstanceState<AIPlaneGlobalState_GlobalEtcTrigger>();
        Repeat(9.9f, () => Assert.False(trigger.Excute()));
        // The crowd has to last for about 10 seconds: nothing may happen for 9.9, and the change
        // must come within the next 0.2. The resulting state is checked instead of the return
        // value.
        Repeat(0.2f, () => trigger.Excute());
        Assert.Equal(MoveAwayMeleeCenter, brain.MajorStateMachine.CurrentStateType);
    }

    [Fact]
    public void OnlyTheMasterClientFliesAPlaneAndBeforeAnEscortBeginsOnlyStraightOn()
    {
        BattleContext.GameMode = GameMode.NEXO_ESCORTAIRBUS;
        var brain = Pilot();
        // Without a room this client is not the master, so the plane must not move at all.
        Engine.StepFor(1);
        Assert.Equal(Start, brain.AITrans.Position);

        RoomClient.IsOffline = true;
        RoomClient.CreateRoom(name: null, new RoomOptions());
        Engine.StepFor(5);
        Assert.Equal(Init, brain.MajorStateMachine.CurrentStateType);
        // At the full 200 m/s, 5 seconds would cover 1000 m. The expected 570 to 610 m mean that
        // the plane flies at a reduced speed, about 114 to 122 m/s, while it waits in Init.
        Assert.InRange(brain.AITrans.Position.Z, 570, 610);
    }
}
