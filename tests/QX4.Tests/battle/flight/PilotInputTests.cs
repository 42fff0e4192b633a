using Zarn;

namespace QX4.Tests;

public sealed class PilotInputTests
{
    readonly ManualInput devices = new();

    public PilotInputTests() => Engine.Reset();

    static DesktopInputSystem Desktop(TestFlight flight) => (DesktopInputSystem)flight.Fly.inputSystem;

    /// <summary>The way of the mouse that moves its mark by so many degrees.</summary>
    static Vector2 Pixels(float right, float up) => new Vector2(right, up) * Screen.Height / 70;

    [Theory]
    [InlineData(40)]
    [InlineData(60)]
    public void ATapOfAKeyIsFineEnoughToAim(float agility)
    {
        var flight = new TestFlight(agility: agility, devices: devices);
        Engine.StepFor(1);
        devices.Press(Key.D);
        Engine.StepFor(0.1);
        devices.Release(Key.D);
        Engine.StepFor(1);
        Assert.InRange(flight.Plane.Euler.Y, 0.1f, 1);
    }

    [Theory]
    [InlineData(Key.D, 0, 30)]
    [InlineData(Key.Left, 0, -30)]
    [InlineData(Key.W, -28, 0)]
    [InlineData(Key.Down, 28, 0)]
    public void AHeldKeyTurnsBriskly(Key key, float pitch, float yaw)
    {
        var flight = new TestFlight(devices: devices);
        devices.Press(key);
        Engine.StepFor(1);
        Assert.Equal(pitch, Mathx.DeltaAngle(0, flight.Plane.Euler.X), 3f);
        Assert.Equal(yaw, Mathx.DeltaAngle(0, flight.Plane.Euler.Y), 3f);
        Assert.Equal(-Math.Sign(yaw), Math.Sign(MathF.Round(flight.Fly.modelTrans.Right.Y, 1))); // leans into the turn
    }

    /// <summary>Wherever the mouse puts its mark, the nose comes to rest on it without swinging past.</summary>
    [Theory]
    [InlineData(1.5f, 1)]
    [InlineData(20, 0)]
    [InlineData(-6, 4)]
    [InlineData(0, -30)]
    [InlineData(90, 20)]
    [InlineData(-170, -10)] // behind
    [InlineData(5, 80)]
    [InlineData(-60, -75)]
    [InlineData(150, 60)]
    public void TheNoseSettlesOnTheMarkOfTheMouse(float right, float up)
    {
        foreach (var (agility, framesPerSecond) in new[] { (30, 60), (30, 25), (60, 60), (60, 25) })
        {
            Engine.Reset();
            var flight = new TestFlight(agility: agility, devices: devices);
            for (var frame = 0; frame < framesPerSecond; frame++) Engine.Step(1.0 / framesPerSecond);
            devices.MovePointerBy(Pixels(right, up));
            Engine.Step(1.0 / framesPerSecond);
            var mark = Desktop(flight).Aim.Goal;
            Assert.InRange(Mathx.Angle(mark, Vector3.Transform(Vector3.UnitZ, Mathx.Euler(-up, right, 0))), 0, 0.1f);

            var least = Mathx.Angle(mark, flight.Plane.Forward);
            var due = Time.Now + 1.2f + 1.2f * least / agility;
            while (Time.Now < due + 6)
            {
                Engine.Step(1.0 / framesPerSecond);
                var left = Mathx.Angle(mark, flight.Plane.Forward);
                var allowed = Time.Now > due ? AimMark.DeadZoneDegrees : MathF.Max(least + 0.05f, AimMark.DeadZoneDegrees);
                Assert.True(left <= allowed, $"Turn rate {agility}, {framesPerSecond} frames: {left} degrees off after {least}, {due - Time.Now} s before it is due.");
                least = MathF.Min(least, left);
            }

            Assert.Equal(mark, Desktop(flight).Aim.Goal); // it stood still in the world
            Assert.InRange(MathF.Abs(Mathx.DeltaAngle(0, flight.Fly.modelTrans.LocalEuler.Z)), 0, 0.1f);
        }
    }

    [Theory]
    [InlineData(false, 10)]
    [InlineData(true, -10)]
    public void TheMousePitchesAsThePlayerLikesIt(bool isInverted, float pitch)
    {
        ProfileProxyCache.LocalUserProfile_IsRevertY = isInverted;
        var flight = new TestFlight(devices: devices);
        Engine.Step();
        devices.MovePointerBy(Pixels(0, 10));
        Engine.Step();
        Assert.Equal(pitch, MathF.Asin(Desktop(flight).Aim.Goal.Y) * Mathx.RadToDeg, 0.5f);
    }

    [Fact]
    public void AMarkOutOfSightShowsAtTheEdgeAndIsSoonFetchedBack()
    {
        var aim = new AimMark();
        aim.Move(Pixels(120, 0), Quaternion.Identity);
        Assert.InRange(aim.Direction.X, 0.5f, 0.65f);
        for (var i = 0; i < 30; i++) aim.Move(Pixels(-1, 0), Quaternion.Identity);
        Assert.InRange(Mathx.Angle(aim.Goal, Vector3.UnitZ), 15, 31);
        Assert.InRange(Mathx.Angle(aim.Goal, aim.Direction), 0, 0.05f);
    }

    [Fact]
    public void TheHorizonStaysLevelWhileTheMouseWeaves()
    {
        var flight = new TestFlight(devices: devices);
        for (var frame = 0; frame < 60 * 30; frame++)
        {
            devices.MovePointerBy(Pixels(0.6f * MathF.Sin(frame / 70f), 0.35f * MathF.Cos(frame / 55f)));
            Engine.Step();
            Assert.InRange(Mathx.DeltaAngle(0, flight.Plane.Euler.Z), -8, 8);
        }
    }

    [Fact]
    public void TheMouseFliesACleanLoop()
    {
        var flight = new TestFlight(devices: devices);
        var wasInverted = false;
        flight.Until(() =>
        {
            devices.MovePointerBy(Pixels(0, 0.7f));
            Assert.InRange(flight.Plane.Position.X, -5, 5);
            wasInverted |= flight.Plane.Up.Y < -0.99f;
            return wasInverted && flight.Plane.Up.Y > 0.99f;
        }, atMost: 11);
    }

    /// <summary>Everybody keeps moving the mouse a little.</summary>
    [Theory]
    [InlineData(90)]
    [InlineData(180)]
    [InlineData(-120)]
    public void TheWingsLevelDespiteSmallCorrections(float bank)
    {
        var flight = new TestFlight(devices: devices);
        flight.Plane.Euler = new Vector3(0, 0, bank);
        for (var frame = 0; frame < 60 * 7; frame++)
        {
            if (frame % 12 == 0) devices.MovePointerBy(Pixels(2 * MathF.Sin(frame), 2 * MathF.Cos(frame * 0.7f)));
            Engine.Step();
        }

        Assert.InRange(flight.Plane.Up.Y, 0.98f, 1);
    }

    [Theory]
    [InlineData(45)]
    [InlineData(-100)]
    [InlineData(180)]
    public void TheWingsLevelWhileKeysAreTapped(float bank)
    {
        var flight = new TestFlight(devices: devices);
        flight.Plane.Euler = new Vector3(0, 0, bank);
        Key[] keys = [Key.A, Key.W, Key.D, Key.S];
        for (var tap = 0; tap < 17; tap++)
        {
            devices.Press(keys[tap % keys.Length]);
            Engine.StepFor(0.15);
            devices.Release(keys[tap % keys.Length]);
            Engine.StepFor(0.25);
        }

        Assert.InRange(flight.Plane.Up.Y, 0.97f, 1);
    }

    /// <summary>A climb and a turn back end in a steep dive.</summary>
    [Theory]
    [InlineData(0, Key.None, 0)]
    [InlineData(0, Key.None, 30)]
    [InlineData(4, Key.None, 0)]
    [InlineData(1.6f, Key.None, 0)]
    [InlineData(1.6f, Key.W, 0)]
    public void AfterAManoeuvreThePlaneLevelsOutUnlessThePilotSteers(float secondsToTurnBack, Key steering, float dive)
    {
        var flight = new TestFlight(devices: devices);
        flight.Plane.Euler = new Vector3(dive, 0, 0);
        flight.Fly.StartAero((int)AerobaticType.Climbout);
        if (secondsToTurnBack > 0)
        {
            Engine.StepFor(secondsToTurnBack);
            flight.Fly.StartAero((int)AerobaticType.FlipFlop);
            Assert.Equal(AerobaticType.FlipFlop, flight.Fly.aerobaticType);
        }

        if (steering != Key.None) devices.Press(steering);
        flight.Until(() => !flight.Fly.isAerobatic);
        Engine.StepFor(0.1);
        if (steering != Key.None) devices.Release(steering);
        Engine.StepFor(6);
        var steepness = MathF.Abs(flight.Plane.Forward.Y);
        Assert.InRange(steepness, steering == Key.None ? 0 : 0.3f, steering == Key.None ? 0.03f : 1);
        if (steering == Key.None) Assert.InRange(flight.Plane.Up.Y, 0.99f, 1);
    }

    [Fact]
    public void AKeyTakesThePlaneFromTheMouse()
    {
        var flight = new TestFlight(devices: devices);
        Engine.StepFor(0.5);
        devices.MovePointerBy(new Vector2(200, 0));
        Engine.Step();
        devices.Press(Key.A);
        Engine.StepFor(0.5);
        devices.Release(Key.A);
        Engine.StepFor(1);
        Assert.False(Desktop(flight).Aim.IsActive);
        Assert.InRange(Mathx.DeltaAngle(0, flight.Plane.Euler.Y), -40, -5);
    }

    [Fact]
    public void TheMouseIsFreeInAPauseAndAfterEscape()
    {
        _ = new TestFlight(devices: devices);
        Engine.Step();
        Assert.True(devices.IsPointerCaptured);
        TimeEx.PauseTime();
        Engine.Step();
        Assert.False(devices.IsPointerCaptured);
        TimeEx.ResumeTime();
        Engine.Step();
        Assert.True(devices.IsPointerCaptured);
        devices.Press(Key.Escape);
        Engine.StepFor(0.1);
        Assert.False(devices.IsPointerCaptured);
        devices.Press(MouseButton.Left);
        Engine.Step();
        Assert.True(devices.IsPointerCaptured);
    }

    [Fact]
    public void OnATouchScreenThePointerStaysFree()
    {
        Host.System = HostSystem.Android;
        _ = new TestFlight(devices: devices);
        Engine.StepFor(0.1);
        Assert.False(devices.IsPointerCaptured);
    }

    [Theory]
    [InlineData(0.1f, 0, 0, 0)] // a worn stick never rests quite in the middle
    [InlineData(1, 0, 0, 1)]
    [InlineData(0, 1, -1, 0)]
    [InlineData(0, -0.56f, 0.5f, 0)]
    public void AGamepadSteersWithItsLeftStick(float x, float y, float pitch, float turn)
    {
        var flight = new TestFlight(devices: devices);
        devices.Push(GamepadAxis.LeftX, x);
        devices.Push(GamepadAxis.LeftY, y);
        Engine.Step();
        Assert.Equal(pitch, flight.Fly.currentAcceleration.X, 0.01f);
        Assert.Equal(turn, flight.Fly.currentAcceleration.Y, 0.01f);
    }

    [Theory]
    [InlineData(false, -1)]
    [InlineData(true, 1)]
    public void TheStickOnTheScreenSteers(bool isInverted, float pitch)
    {
        ProfileProxyCache.LocalUserProfile_IsControlPad = true;
        ProfileProxyCache.LocalUserProfile_IsRevertY = isInverted;
        var input = new InputSystemQX();
        input.DoUpdate();
        Assert.Equal(default, input.GetInput()); // there is none yet
        new WorldObject("Stick").AddComponent<TouchJoyStick>().Output = new Vector2(0.5f, 1);
        input.DoUpdate();
        Assert.Equal(new Vector2(pitch, 0.5f), input.GetInput());
    }

    /// <summary>A device that is held at 45 degrees flies level, and from there each way of tilting it is one of the stick's.</summary>
    [Fact]
    public void TiltingTheDeviceSteers()
    {
        var tilt = new InputAcceleration { inputSmoothCacheCnt = 1, maxAcceleration = new Vector2(0.4f, 0.5f) };
        Hold(0, -0.7071f, -0.7071f);
        tilt.SetNeutralVector();
        Assert.Equal(Vector2.Zero, Round(tilt));
        Hold(0.25f, -0.7071f, -0.7071f);
        Assert.Equal(new Vector2(0, 0.5f), Round(tilt));
        Hold(0, -1, 0);
        var up = Round(tilt).X;
        Hold(0, 0, -1);
        Assert.Equal((1, -1), (MathF.Abs(up), Round(tilt).X * up));

        void Hold(float x, float y, float z)
        {
            devices.Acceleration = new Vector3(x, y, z);
            Input.Source = devices;
        }

        static Vector2 Round(InputAcceleration tilt)
        {
            tilt.DoUpdate();
            return new Vector2(MathF.Round(tilt.currentAcceleration.X, 3), MathF.Round(tilt.currentAcceleration.Y, 3));
        }
    }
}
