/*
 * Tests the dog-fight mode, the camera that follows a missile and the marks that hits leave on the
 * HUD. LockDrone sets up most cases: it begins a flight, creates one enemy, replaces its AI with
 * SteadyTurn and returns when a dog fight is on offer. The tests then press keys as a player
 * would, or move the drone directly, and read the ring, the state machine and the active camera.
 * BeginAndEnd runs one way of ending a view and checks that the main camera and the idle state are
 * back. The hits are dealt by HitPlayer, without a drone.
 */
using Zarn;
using Zarn.QX4;
using static QX4.Tests.Battle.Player;
using CameraType = Zarn.CameraType;

namespace QX4.Tests.Battle;

/// <summary>Dog-fight mode, the missile camera and what hits look like, against a target drone.</summary>
public sealed partial class SoloBattleTests
{
    static PlayerPlaneAction Pilot => (PlayerPlaneAction)BattleContext.PlayerUnitManager!.Action!;

    static DfmGuiControl Ring => WorldObject.FindComponent<DfmGuiControl>()!;

    [Fact]
    public void ADogFightPursuesATurningTargetToTheKillAndTheViewReturns()
    {
        // The drone starts 130 m to the right, 40 m up and 450 m ahead, and turns right by 10
        // degrees a second, so the plane has to follow it actively.
        var drone = LockDrone(new Vector3(130, 40, 450), turn: 10);
        var hands = (ManualInput)Input.Source!;
        hands.MovePointerBy(new Vector2(-5, 0)); // the mouse's mark must not hold the plane back
        Play(player.Tap(Key.C));
        Engine.StepFor(1.5);
        Assert.True(Pilot.IsDfmFollow);
        Assert.Equal((DFMRingStatus.Trace, 40), (Ring.ringStatus, MathF.Round(CameraManager.Inst.CurrentCamera!.FieldOfView)));

        hands.Press(MouseButton.Left);
        // One active smoke effect tells that the drone has been hit but is still there.
        Play(Until(() => GenericPoolManager<PlaneSmokeControl>.Inst.ActiveCount == 1, 4));
        // Holding the fire button narrows the view from 40 to 20 degrees.
        Assert.Equal(20, CameraManager.Inst.CurrentCamera!.FieldOfView, 1f);
        Play(Until(() => !drone.Exists(), 2));
        hands.Release(MouseButton.Left);
        Assert.False(DFMStateMachine.IsRunning);

        // Leaves time for smoke and explosion to go back to their pools, which must count nothing
        // active afterwards.
        Engine.StepFor(8.1);
        Assert.True(CameraManager.IsCameraActive(CameraType.MainCam));
        Assert.Equal((DFMRingStatus.Idle, 0, 0), (Ring.ringStatus, PoolManager.Inst.ActiveCount, GenericPoolManager<PlaneSmokeControl>.Inst.ActiveCount));
    }

    [Fact]
    public void ADogFightTurnsToATargetAtTheEdgeAndEndsWhenThatLeavesTheRing()
    {
        var drone = LockDrone(new Vector3(0, 0, 800), turn: 0);
        // The lock had to be won with the drone straight ahead; only then is it moved to the side.
        PlaceAside(40);
        drone.Transform.Rotate(new Vector3(0, 60, 0)); // away from the nose
        Play(player.Tap(Key.C));
        Play(Until(() => Ring.ringStatus == DFMRingStatus.Trace, 1));
        // The pursuit has begun although the drone is still outside the ring. It must be inside
        // 1.5 s later, when the plane has turned.
        Assert.False(DfmGuiControl.IsTargetInDfmRing(drone.Transform.Position));
        Engine.StepFor(1.5);
        Assert.Equal((true, true), (DFMStateMachine.IsRunning, DfmGuiControl.IsTargetInDfmRing(drone.Transform.Position)));

        ((ManualInput)Input.Source!).Press(MouseButton.Left); // zooms in
        Engine.StepFor(0.5);
        // The two angles lie on either side of the limit: at 15 degrees the dog fight goes on, at
        // 35 it ends. The 40 degrees at the start were allowed because the plane was still turning
        // in.
        PlaceAside(15);
        Assert.True(DFMStateMachine.IsRunning);
        PlaceAside(35);
        Assert.False(DFMStateMachine.IsRunning);

        // Swings the drone to the right around the plane at a constant 800 m, then steps one frame
        // so that the state machine has seen the new place before the next assertion.
        void PlaceAside(float degrees)
        {
            drone.Transform.Position = BattleContext.Player!.Transform.TransformPoint(Vector3.Transform(new Vector3(0, 0, 800), Mathx.Euler(0, degrees, 0)));
            Engine.Step();
        }
    }

    [Fact]
    public void NoDogFightIsOfferedWithATargetThatFliesPast()
    {
        var drone = LockDrone(new Vector3(0, 0, 300), turn: 0);
        // At 120 degrees to the plane's heading the drone comes back towards it. The lock stays,
        // but no dog fight is offered.
        drone.Transform.Rotate(new Vector3(0, 120, 0));
        Engine.Step();
        Assert.Equal((drone.Transform, false), (Pilot.LockedTarget, Pilot.CanDFM));
    }

    [Theory]
    [InlineData(Key.C, "time", "key", "roll", "view", "death", "leaving")]
    [InlineData(Key.T, "time", "key", "missile", "view", "death", "leaving")]
    public void HoweverADogFightOrAMissileTraceEndsThePlayerGetsHisViewBack(Key key, params string[] ends)
    {
        // The ends run one after another in the same program, so whatever one of them leaves
        // behind can spoil the next.
        foreach (var end in ends) BeginAndEnd(key, end);
    }

    [Fact]
    public void HitsOnThePlayerShowOnTheHudAndGoAgain()
    {
        Begin(GameMode.SURVIVAL);
        var (holes, overlay) = (WorldObject.FindComponent<BulletHoleControl>()!.Holes, WorldObject.FindComponent<MissileDamageEffect>()!.Image);
        // Two hits more than there are holes, so the last two find every hole in use.
        for (var i = 0; i < holes.Length + 2; i++) HitPlayer(DamageSource.Cannon, 1);
        Assert.All(holes, hole => Assert.True(hole.Enabled));
        Assert.False(overlay.Enabled);

        HitPlayer(DamageSource.Missile, 1);
        // The two effects fade at different rates: after 1.2 s the holes are gone and the overlay
        // is partly clear, and after 3.3 s in all the overlay is off too.
        Engine.StepFor(1.2);
        Assert.DoesNotContain(holes, hole => hole.Enabled);
        Assert.InRange(overlay.Color.A, 0.6f, 0.7f);
        Engine.StepFor(2.1);
        Assert.False(overlay.Enabled);
    }

    void BeginAndEnd(Key key, string end)
    {
        LockDrone(new Vector3(60, 20, 1000), turn: 0);
        // T follows a missile, so one has to be in the air first.
        if (key == Key.T) Play(player.Tap(Key.Space));
        Engine.StepFor(0.3);
        Play(player.Tap(key));
        Engine.StepFor(2.2);
        Assert.True(CameraManager.IsCameraActive(key == Key.T ? CameraType.TraceCam : CameraType.TempCam));
        if (key == Key.T) Assert.InRange(Vector3.Distance(TraceCameraUtil.Inst.MainTrans.Position, TraceCameraUtil.Inst.TargetTrans!.Position), 25, 29);

        switch (end)
        {
            // With the 2.2 s above, the view has lasted 6.6 s and must have run out by itself.
            case "time": Engine.StepFor(4.4); break;
            case "key": Play(player.Tap(key)); break;
            case "roll": Play(player.Tap(Key.Q)); break;
            case "missile": Play(player.Tap(Key.Space)); break;
            case "view":
                Play(player.Tap(Key.V));
                Engine.StepFor(4.4);
                // V chose another view, so the main camera is asked for again before the common
                // checks below.
                CameraManager.Inst.SwitchCamera(CameraType.MainCam);
                break;
            case "death":
                HitPlayer(DamageSource.Missile, 1000);
                Assert.True(CameraManager.IsCameraActive(CameraType.WatchCam));
                // Without this frame HasEntered could still answer for the plane just lost.
                Engine.Step();
                Play(Until(() => HasEntered));
                break;
            case "leaving":
                Run("BattleManager:Leave()");
                Engine.StepFor(1);
                Begin(GameMode.SURVIVAL);
                break;
        }

        Engine.StepFor(2.1);
        // The name of the end is the message, since one test goes through six of them.
        Assert.True(CameraManager.IsCameraActive(CameraType.MainCam), end);
        Assert.Equal((false, false, DFMRingStatus.Idle), (DFMStateMachine.IsRunning, TraceCameraUtil.Inst.running, Ring.ringStatus));
        // The temporary camera must be back under its manager and not left hanging on a plane.
        Assert.Equal(CameraManager.Inst.Transform, CameraManager.Inst.tempCamera!.Transform.Parent);
    }

    /// <summary>
    /// Takes effect within the call: the death case finds the watching camera active before another
    /// frame is stepped.
    /// </summary>
    static void HitPlayer(DamageSource source, float damage) =>
        new CloudContainer().ApplyDamageByLua(BattleContext.PlayerUnitManager!.HashCode, (byte)source, 0, damage, 0, 0, 0);

    /// <summary>Begins a flight high above the coast with one enemy that neither fights nor dodges, and waits for the lock.</summary>
    /// <param name="place">In the space of the player's plane.</param>
    /// <param name="turn">Degrees a second to the right.</param>
    static UnitManager LockDrone(Vector3 place, float turn)
    {
        Begin(GameMode.SURVIVAL);
        var plane = BattleContext.Player!.Transform;
        plane.Position += new Vector3(0, 1200, 0);
        Run("require('battle.NpcPlane').create { aiId = 20001, position = CS.System.Numerics.Vector3(0, 2000, 0), heading = 0 }");
        // Single also checks that the flight brought no other unit along.
        var drone = BattleContext.GetAllUnits().Single(unit => !unit.IsMyself);
        drone.GetComponent<AIControl>()!.Enabled = false;
        drone.WorldObject.AddComponent<SteadyTurn>().Degrees = turn;
        // The drone gets the plane's own rotation, so both fly the same way until it turns or a
        // test rotates it.
        drone.Transform.SetPose(plane.TransformPoint(place), plane.Rotation);
        Play(Until(() => Pilot.CanDFM, 3));
        return drone;
    }

    /// <summary>
    /// Stands in for the AI with a flight that can be foretold: 185 m a second along its own nose.
    /// At 10 degrees a second that is a full circle in 36 s with a radius of about 1060 m; at 0 it
    /// is a straight line.
    /// </summary>
    sealed class SteadyTurn : SceneBehaviour
    {
        public float Degrees { get; set; }

        protected internal override void OnUpdate()
        {
            Transform.Rotate(new Vector3(0, Degrees * Time.Delta, 0));
            Transform.Translate(new Vector3(0, 0, 185 * Time.Delta));
        }
    }
}
