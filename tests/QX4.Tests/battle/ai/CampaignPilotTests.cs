/*
 * Plays short campaign fights and checks what AI pilots make of them: wingmen under orders, drones
 * against an elevator, and fighters or friends around an airliner. EnterCampaign comes first in
 * the tests that need a room; it makes this client the master, so orders and AI planes are handled
 * here. Tests then place pilots, still dummies and special units, let the engine run, and judge by
 * active state, attack target or distance. Tolerances are wide because the flying is simulated, so
 * a range describes a manner of flying and not an exact path.
 */
using Nexo;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>What pilots do for the sake of a campaign: protect, attack, and obey their leader.</summary>
public class CampaignPilotTests : AiFixture
{
    const int Wingman = 26101;
    const int Drone = 25001;
    const int Fighter = 25005;

    /// <summary>As the master client, who flies the AI planes, in a room without a server.</summary>
    void EnterCampaign(GameMode mode)
    {
        BattleContext.GameMode = mode;
        LunoEnvManager.Inst.Init();
        // Offline has to be set before the room is created, or CreateRoom would look for a server.
        RoomClient.IsOffline = true;
        RoomClient.CreateRoom(name: null, new RoomOptions());
        new WorldObject().AddComponent<NexoPlugin>().WorldObject.AddComponent<NexoPluginServer>(); // too late to start another battle
    }

    /// <summary>
    /// The second number is an index into the places below: the enemy the leader has locked, the
    /// enemy that hunts the leader, or the leader himself.
    /// </summary>
    [Theory]
    [InlineData(WingmanOrders.Attack, 0)]
    [InlineData(WingmanOrders.Cover, 1)]
    [InlineData(WingmanOrders.Gather, 2)]
    public void AWingmanObeysEachOrderAndAnswers(int order, int goal)
    {
        EnterCampaign(GameMode.NEXO_AirIntercept);
        // Stands in for the text display and joins name and command in the global Answer, which
        // the end of the test reads back. The first parameter takes the table itself.
        LunoEnvManager.Inst.Env.Run("TextManager = { ShowCommandInfo = function(_, name, command) Answer = name .. command end }");
        new WorldObject().AddComponent<TextManager>();
        var player = BuildPlayer();
        BattleContext.SetPlayer(player.WorldObject, 101);
        var (leader, wingman) = (player.UnitManager!, Pilot(Start + new Vector3(-3000, 0, 2000), Camp.Blue, heading: 180, Wingman, leader: Me));
        var locked = Dummy(new Vector3(0, 0, 1500), Camp.Red);
        var hunter = Dummy(new Vector3(0, 0, -2000), Camp.Red);
        var own = Dummy(new Vector3(-4000, 0, 2000), Camp.Red);
        // The three situations exist at once, so that an order can't succeed for want of another
        // goal: Attack needs the lock, Cover needs the hunter's target, and the wingman's own
        // enemy would hold him if he ignored the order.
        player.PlayerPlaneAction!.LockAirTargets.Add(locked);
        hunter.GetAIPlaneEntity()!.SetAttackTarget(leader);
        wingman.SetAttackTarget(own);

        WingmanOrders.Give(order);
        var place = new[] { locked, hunter, leader }[goal].Transform;
        Assert.True(Within(25, () => Vector3.Distance(wingman.AITrans.Position, place.Position) < 1100));
        Assert.Equal(wingman.Unit.NickName + WingmanOrders.Acknowledged, LunoEnvManager.Inst.Env.Get<string>("Answer"));
    }

    [Fact]
    public void TheMasterClientPassesOnTheOrdersOfAnotherPlayer()
    {
        EnterCampaign(GameMode.NEXO_AirIntercept);
        var leader = Dummy(Vector3.Zero);
        var (others, own) = (Pilot(camp: Camp.Blue, aiId: Wingman, leader: leader.HashCode), Pilot(camp: Camp.Blue, aiId: Wingman, leader: Me));
        var (near, far) = (Dummy(new Vector3(0, 0, 3000), Camp.Red), Dummy(new Vector3(0, 0, -6000), Camp.Red));
        var fallen = Dummy(new Vector3(0, 0, 1500), Camp.Red); // since the order was given
        fallen.Action!.UpdateUnitData(new() { [CloudMsgKey.HP] = 0f });
        // The targets are listed with the far one first, then a number the test gives to no unit,
        // then a plane without HP. Taking the first entry, or the nearest without looking at its
        // HP, would therefore not lead to the expected plane at 3000.
        var order = new Dictionary<byte, object?>
        {
            [CloudMsgKey.HashCode] = leader.HashCode,
            [CloudMsgKey.CommandId] = WingmanOrders.Attack,
            [CloudMsgKey.TargetHashCode] = new[] { far.HashCode, 7, fallen.HashCode, near.HashCode },
        };
        NexoPlugin.Inst.EventCall(PlaneEventCode.SendCommand, new() { [RoomClient.ContentKey] = order }, senderId: 2);

        // No engine step lies between the event and these checks, so the order has to take effect
        // within EventCall itself.
        Assert.True(others.IsMajorStateActive(AIPlaneStateType.WingmanRespAttack));
        Assert.Equal(near, others.AttackTargetUnit);
        // He follows this client's player, and the order names the other leader by hash code.
        Assert.False(own.IsMajorStateActive(AIPlaneStateType.WingmanRespAttack));
    }

    /// <summary>Out there he would by himself return only as far as he may stray.</summary>
    [Fact]
    public void AWingmanFormsUpFromFarAway()
    {
        EnterCampaign(GameMode.NEXO_AirIntercept);
        var leader = BuildPlayer().UnitManager!;
        // He starts about 6700 away, from 1500 of height and 6500 of depth.
        var wingman = Pilot(leader.Transform.Position + new Vector3(0, 1500, -6500), Camp.Blue, aiId: Wingman, leader: Me);
        Engine.StepFor(2.5); // past his first state
        WingmanOrders.Give(WingmanOrders.Gather);
        // Eight seconds are too short to judge his arrival; what counts is that the order still
        // holds and no other state has replaced it.
        Engine.StepFor(8);
        Assert.True(wingman.IsMajorStateActive(AIPlaneStateType.WingmanRespGather));
    }

    [Fact]
    public void WithWingmenTheBackButtonTurnsTheDirectionalPadIntoOrders()
    {
        var hand = new ManualInput();
        Input.Source = hand;
        EnterCampaign(GameMode.NEXO_AirIntercept);
        BuildPlayer();
        // Without wingmen both buttons do their usual work. With one, Select gives no action of
        // its own and only changes what Left means while it is held.
        Assert.Equal([PilotAction.Smoke, PilotAction.MissileCamera], PressBackAndLeft());
        Pilot(camp: Camp.Blue, aiId: Wingman, leader: Me);
        Assert.Equal([PilotAction.OrderAttack], PressBackAndLeft());

        List<PilotAction> PressBackAndLeft()
        {
            var done = new List<PilotAction>();
            foreach (var button in new[] { GamepadButton.Select, GamepadButton.Left })
            {
                hand.Press(button);
                // A press counts for one frame, so the actions are gathered after each step.
                // Select stays down while Left is pressed, which makes the combination.
                Engine.Step();
                done.AddRange(Enum.GetValues<PilotAction>().Where(PilotKeys.WasPressed));
            }

            // Both buttons are let go and a step is run, so that the second round sees fresh
            // presses and not buttons that are still held.
            hand.Release(GamepadButton.Select);
            hand.Release(GamepadButton.Left);
            Engine.Step();
            return done;
        }
    }

    [Fact]
    public void AWingmanWhoAttacksDoesNotRamHisTarget()
    {
        var wingman = Pilot(aiId: Wingman);
        wingman.SetAttackTarget(Dummy(new Vector3(0, 0, 2000)));
        // The state is forced rather than ordered, so this test needs neither a room nor a leader.
        wingman.MajorStateMachine.ForceState(AIPlaneStateType.WingmanRespAttack);
        var nearest = float.MaxValue;
        Repeat(12, () => nearest = MathF.Min(nearest, MathF.Sqrt(wingman.SqrDistanceToTarget)));
        // The lower bound says that he turns away in time, the upper one that he really pressed
        // his attack and didn't just stay away.
        Assert.InRange(nearest, 50, 200);
    }

    [Fact]
    public void DronesLeaveTheirCarrierAndMostGoForTheElevator()
    {
        EnterCampaign(GameMode.NEXO_AirIntercept);
        Stand(UnitType.DroneCarrier, Camp.Red, Vector3.Zero);
        var elevator = Stand(UnitType.Building, Camp.Blue, new Vector3(0, 0, 4500), 1121);
        // They stand in a row at -1200, -400, 400 and 1200, on the way to the elevator.
        for (var i = 0; i < 4; i++) Dummy(new Vector3(800 * i - 1200, 0, 3000)); // its defenders
        var drones = Enumerable.Range(0, 12).Select(i => Pilot(Start + new Vector3(40 * i, -80, 0), aiId: Drone)).ToList();

        Assert.True(Within(3, () => drones.TrueForAll(drone => drone.IsMajorStateActive(AIPlaneStateType.DroneMoveAwayCarrier))));
        Engine.StepFor(25);
        var attackers = drones.Where(drone => drone.AttackTargetUnit == elevator).ToList();
        // Of twelve drones at least half must choose the elevator, and at least one must not.
        Assert.InRange(attackers.Count, 6, 11); // the others fight its defenders
        Assert.All(attackers, drone => Assert.InRange(MathF.Sqrt(drone.SqrDistanceToTarget), 0, 3800)); // their missiles reach it
    }

    [Fact]
    public void AFighterRushesTheAirlinerAndPassesIt()
    {
        EnterCampaign(GameMode.NEXO_ESCORTAIRBUS);
        new WorldObject().AddComponent<BattlefieldMgr>().GameTime = 60_000; // past the opening
        var airliner = Stand(UnitType.Airbus, Camp.Blue, new Vector3(0, 0, 3000));
        var fighter = Pilot(aiId: Fighter);
        fighter.SetAttackTarget(airliner);

        Assert.True(Within(25, () => fighter.IsMajorStateActive(AIPlaneStateType.AttackAirbusStage2)));
        var nearest = float.MaxValue;
        Repeat(8, () => nearest = MathF.Min(nearest, Vector3.Distance(fighter.AITrans.Position, airliner.Transform.Position)));
        // Coming nearer than 1000 shows that he goes on past the airliner after the second stage
        // begins; staying beyond 100 shows that he doesn't hit it.
        Assert.InRange(nearest, 100, 1000);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    [InlineData(4, false)]
    public void FightersPreferTheAirlinerOnItsWayAndAtItsLanding(int round, bool preferred)
    {
        EnterCampaign(GameMode.NEXO_ESCORTAIRBUS);
        // Both stand equally far away and 50 to either side of the middle, so position favours
        // neither and the difference in weight comes from kind and round.
        var (airliner, escort) = (Stand(UnitType.Airbus, Camp.Blue, new Vector3(50, 0, 3000)), Dummy(new Vector3(-50, 0, 3000), Camp.Blue));
        var fighter = Pilot(aiId: Fighter);
        BattleContext.OnEscortAirbusStageChanged(round);
        // A factor of 1.5 keeps small differences in weight from counting as a preference.
        Assert.Equal(preferred, fighter.CalcTargetWeight(airliner) > 1.5f * fighter.CalcTargetWeight(escort));
    }

    [Fact]
    public void WithoutATargetAFriendFliesBesideTheAirliner()
    {
        EnterCampaign(GameMode.NEXO_ESCORTAIRBUS);
        new WorldObject().AddComponent<BattlefieldMgr>().GameTime = 60_000; // past the opening
        var airliner = Stand(UnitType.Airbus, Camp.Blue, Vector3.Zero);
        var friend = Pilot(Start + new Vector3(3000, 0, 0), Camp.Blue);
        // He starts 3000 to the side and gets 25 seconds to close up. Only then is the greatest
        // distance recorded, so merely flying past the airliner would not pass.
        Engine.StepFor(25);
        var farthest = 0f;
        Repeat(30, () => farthest = MathF.Max(farthest, Vector3.Distance(friend.AITrans.Position, airliner.Transform.Position)));
        Assert.InRange(farthest, 0, 1600);
    }

    /// <summary>A unit that hangs still and counts as another kind.</summary>
    UnitManager Stand(UnitType type, Camp camp, Vector3 offset, int aiId = 0)
    {
        // The unit leaves the list before its kind changes and enters it again afterwards, so that
        // it is registered as what it now is. Changed in place, it could remain filed under the
        // kind that Dummy gave it.
        var unit = Dummy(offset, camp);
        BattleContext.RemoveUnitFromList(unit);
        (unit.UnitType, unit.AIId) = (type, aiId);
        BattleContext.AddUnitToList(unit);
        return unit;
    }
}
