/*
 * Drives the player's controls from the input side and reads what comes out at the plane or on the
 * message bus. The constructor replaces the input source with a scripted one, builds the player's
 * plane, makes it the battle's player and runs one frame. Buttons, swipes and manoeuvres go
 * through FightOperateController; the stick is tested on its own with scripted touches. Touches
 * are only noticed when a frame runs, so each change is followed by a step.
 */
using Zarn;

namespace QX4.Tests.Battle;

/// <summary>What reaches the plane when a button is pressed, a finger swipes or the stick is moved.</summary>
public class FightControlTests : UnitFixture
{
    readonly ManualInput devices = new();
    readonly PlayerPlaneAction plane;

    public FightControlTests()
    {
        // The scripted source is in place before the first frame, so real devices have no say in
        // these tests.
        Input.Source = devices;
        LunoEnvManager.Inst.Init();
        var keeper = Engine.Instantiate(Loader.PrefabLoader("unit_prefab_PlayerPlane")!).GetComponent<PlayerPlaneHierarchyKeeper>()!;
        keeper.Transform.Position = new Vector3(0, 2000, 0);
        keeper.UnitManager!.BuildUnit(PlaneData(Me));
        keeper.PlayerEnterAnimTrigger.PlayEmptyAnim();
        plane = keeper.PlayerPlaneAction!;
        BattleContext.SetPlayer(keeper.WorldObject, 101);
        Engine.Step();
    }

    static FightOperateController Controls => FightOperateController.Inst;

    [Fact]
    public void MissilesAndDecoysLeaveInTheNextFrameButNeverInAPause()
    {
        var told = new List<string>();
        foreach (var message in new[] { "MissileFire1", "MissileFire2", "DecoyFire" }) Messenger.AddListener(message, () => told.Add(message));
        Messenger<bool>.AddListener("CannonPress", pressed => told.Add($"Cannon {pressed}"));

        Controls.LaunchMissile();
        Controls.LaunchMissile();
        Controls.LaunchMissileGr();
        Controls.LaunchDecoy();
        // A press only queues its command. Nothing is sent before the next frame, and two presses
        // within one frame still give two missiles, in the order of the calls.
        Assert.Empty(told);
        Engine.Step();
        Assert.Equal(["MissileFire1", "MissileFire1", "MissileFire2", "DecoyFire"], told);

        told.Clear();
        TimeEx.PauseTime();
        Controls.LaunchMissile();
        Controls.ShootingCannon();
        Controls.CancelShootingCannon(); // a held cannon always stops
        Engine.Step();
        // Neither the missile nor the start of the cannon gets through in a pause, not even as a
        // message; only the release does. Otherwise a cannon held when the pause began would go on
        // firing.
        Assert.Equal(["Cannon False"], told);
    }

    [Theory]
    [InlineData(SwipeDirection.UpperRight, AerobaticType.RollRight)]
    [InlineData(SwipeDirection.LowerLeft, AerobaticType.RollLeft)]
    [InlineData(SwipeDirection.Up, AerobaticType.Climbout)]
    [InlineData(SwipeDirection.Down, AerobaticType.FlipFlop)]
    [InlineData(SwipeDirection.None, AerobaticType.None)]
    public void ASwipeStartsItsManoeuvre(SwipeDirection direction, AerobaticType manoeuvre)
    {
        // The horizontal part is Right in every row, even for LowerLeft, which still has to give a
        // roll to the left: the main direction picks the manoeuvre.
        Controls.FingerSwipe(new PresentSwipeGesture { Direction = direction, SubHorizDirection = SwipeDirection.Right });
        Assert.Equal(manoeuvre, plane.GetActiveAerobaticType());

        // While a manoeuvre runs, a second swipe is dropped altogether, and the remembered
        // horizontal direction stays Right. Only in the None row, where nothing was started, does
        // it count.
        Controls.FingerSwipe(new PresentSwipeGesture { Direction = SwipeDirection.Left, SubHorizDirection = SwipeDirection.Left });
        var hasSecond = manoeuvre == AerobaticType.None;
        Assert.Equal(hasSecond ? AerobaticType.RollLeft : manoeuvre, plane.GetActiveAerobaticType());
        Assert.Equal(hasSecond ? SwipeDirection.Left : SwipeDirection.Right, Controls.SwipeSubHorizDir);
    }

    /// <summary>Who has used up his energy must still get out of a dive.</summary>
    [Theory]
    [InlineData(0, AerobaticType.Climbout, false)]
    [InlineData(30, AerobaticType.Climbout, true)]
    [InlineData(30, AerobaticType.FlipFlop, false)]
    public void ADiveCanBeLeftWithoutEnergy(float dive, AerobaticType manoeuvre, bool works)
    {
        // A positive x angle points the nose down, so 30 is a dive and 0 is level flight.
        plane.Transform.Euler = new Vector3(dive, 0, 0);
        // Far more than is needed, so that nothing is left. The climb refused in level flight
        // shows that energy would otherwise be required.
        plane.ReduceEnergy(10_000);
        Controls.TryAerobatic(manoeuvre);
        Assert.Equal(works, Controls.IsAerobatic);
    }

    [Fact]
    public void TheStickFollowsTheFingerThatLandedOnItUntilItIsLifted()
    {
        var root = Engine.Instantiate(Loader.UIPrefabLoader("UIRoot")!);
        var stick = new WorldObject("Stick", root.Transform.Find("Canvas/UIParent")!).AddComponent<RectTransform>().WorldObject.AddComponent<TouchJoyStick>();
        stick.Front = new WorldObject("Knob", stick.Transform).Transform;
        stick.UICamera = root.Transform.Find("UICam")!.GetComponent<Camera>();
        Engine.Step();
        var center = stick.RestrictRect.Center;
        // The stick measures in units of the UI while touches come in screen pixels, so distances
        // on the stick are multiplied by this.
        var unit = ScreenHelper.Inst.UIToScreenScale;

        devices.Touch(1, center + new Vector2(600, 0)); // beside it
        devices.Touch(2, center);
        Engine.Step();
        // The finger in the centre gives zero by itself. Any other output would come from the
        // finger 600 pixels away, which must not steer although it was put down first.
        Assert.Equal(default, stick.Output);
        devices.Lift(1);
        devices.Lift(2);
        Engine.Step();
        Engine.Step();

        devices.Touch(3, center);
        Engine.Step();
        devices.Touch(3, center + new Vector2(340, 85) * unit);
        Engine.Step();
        // 85 units give half an output, so 170 give a full one. The 340 to the right would be 2
        // and is capped at 1 without shrinking the other axis. The knob is limited separately, to
        // 150 from the centre in any direction.
        Assert.Equal(1, stick.Output.X, 0.001f);
        Assert.Equal(0.5f, stick.Output.Y, 0.001f);
        Assert.Equal(150, stick.Front.LocalPosition.Length(), 0.01f);
        devices.Lift(3);
        Engine.Step();
        Assert.Equal((default, Vector3.Zero), (stick.Output, stick.Front.LocalPosition));

        devices.Touch(4, center + new Vector2(20, 0));
        // This finger never touches the stick. It stays down to the end, so the stick cannot tell
        // from an empty screen that its own finger has gone.
        devices.Touch(5, center + new Vector2(600, 0));
        Engine.Step();
        Assert.NotEqual(default, stick.Output);
        TimeEx.PauseTime();
        devices.Lift(4); // unnoticed, while another finger stays
        Engine.StepFor(0.1);
        TimeEx.ResumeTime();
        Engine.Step();
        // After the pause the stick finds its finger missing and lets go; it must neither keep the
        // old output nor take over the finger that is still down.
        Assert.Equal(default, stick.Output);
    }
}
