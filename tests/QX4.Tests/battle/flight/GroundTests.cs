using Zarn;
using Zarn.QX4;

namespace QX4.Tests;

public class GroundTests
{
    public GroundTests()
    {
        Engine.Reset();
        BattleContext.GameMode = GameMode.CareerR;
        var ground = new WorldObject("Runway") { Layer = Layers.IndexOf("Terrain") }.AddComponent<BoxCollider>();
        ground.Size = new Vector3(10_000, 2, 10_000);
        ground.Transform.Position = new Vector3(0, 9, 0);
        LunoEnvManager.Inst.Env.Run("heard = ''; CareerRController = {}; for _, name in ipairs { 'OnTakeOff', 'OnLandWay', 'OnPlaneSlide', 'OnPlaneStop' } do CareerRController[name] = function() heard = heard .. name .. ' ' end end");
    }

    [Fact]
    public void APlaneTakesOffFliesAndLandsAgain()
    {
        var flight = new TestFlight(template: "unit_prefab_PlayerPlaneOnGround", start: new Vector3(0, 14, -4000));
        var ground = flight.Fly.TolCtrl!;
        var wheelHeight = ground.LandHeight;
        Assert.Equal(wheelHeight, flight.Plane.Position.Y, 0.001f);
        Assert.Equal(0, flight.Speed);
        ground.CanWork = true;
        Engine.StepFor(1);
        Assert.Equal(TakeOffState.Stop, ground.State);

        flight.Fly.PressSpeedUp();
        Assert.InRange(flight.Until(() => flight.Fly.InControlling), 1, 6);
        Assert.InRange(flight.Plane.Position.Y, wheelHeight + 1, wheelHeight + 3);
        flight.Fly.ReleaseSpeedUp();
        Engine.StepFor(3);

        flight.Plane.SetPose(new Vector3(0, wheelHeight + 20, -2000), Mathx.Euler(4, 0, 0));
        ground.EnterLandWay = true;
        flight.Until(() => !flight.Fly.InControlling);
        ground.EnterLandWay = true;
        Assert.InRange(flight.Until(() => ground.State == TakeOffState.Stop), 2, 20);
        Assert.Equal(wheelHeight, flight.Plane.Position.Y, 0.05f);
        Assert.Equal("OnPlaneSlide OnTakeOff OnLandWay OnPlaneStop ", LunoEnvManager.Inst.Env.Get<string>("heard"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void APlaneThatHasTouchedDownCanGoRoundAgain(float secondsOnGround)
    {
        var (flight, ground) = TakeOff();
        flight.Plane.SetPose(new Vector3(0, ground.LandHeight + 20, -3000), Mathx.Euler(4, 0, 0));
        ground.EnterLandWay = true;
        flight.Until(() => ground.State == TakeOffState.SlideOnTerrain);
        ground.LandingOpen = true; // as the lesson does it
        Engine.StepFor(secondsOnGround);

        flight.Fly.PressSpeedUp();
        flight.Until(() => flight.Fly.InControlling, atMost: 6);
        Engine.StepFor(3);
        Assert.InRange(flight.Plane.Position.Y, ground.LandHeight + 10, 2000);

        flight.Fly.ReleaseSpeedUp();
        flight.Plane.SetPose(new Vector3(0, ground.LandHeight + 20, 0), Mathx.Euler(4, 0, 0));
        flight.Until(() => ground.State == TakeOffState.SlideOnTerrain, atMost: 6); // it hasn't left the runway meanwhile
    }

    [Fact]
    public void APlaneGathersWayAfterTheTakeOff()
    {
        var flight = new TestFlight(template: "unit_prefab_PlayerPlaneOnGround", start: new Vector3(0, 14, -4000));
        flight.Fly.TolCtrl!.CanWork = true;
        flight.Fly.PressSpeedUp();
        for (var before = 0f; flight.Speed < 300; before = flight.Speed)
        {
            Assert.InRange(flight.Speed - before, -1, 1.5f);
            Engine.Step();
        }
    }

    [Theory]
    [InlineData(20)]
    [InlineData(60)]
    [InlineData(240)]
    public void BrakesAreAsStrongAtAnyFrameRate(int rate)
    {
        var flight = new TestFlight(template: "unit_prefab_PlayerPlaneOnGround", start: new Vector3(0, 14, -4000));
        flight.Fly.TolCtrl!.CanWork = true;
        flight.Fly.PressSpeedUp();
        flight.Until(() => flight.Speed > 25);
        flight.Fly.ReleaseSpeedUp();
        flight.Fly.PressSpeedDown();

        var before = flight.Speed;
        for (var frame = 0; frame < rate; frame++) Engine.Step(1.0 / rate);
        Assert.Equal(0.36f, flight.Speed / before, 0.01f);
    }

    [Fact]
    public void TheGroundTakesNoManoeuvreAndLowersTheCamera()
    {
        var flight = new TestFlight(template: "unit_prefab_PlayerPlaneOnGround", start: new Vector3(0, 14, -4000));
        flight.Fly.TolCtrl!.CanWork = true;
        flight.Fly.StartAero((int)AerobaticType.FlipFlop);
        Engine.StepFor(1);
        Assert.False(flight.Fly.isAerobatic);

        var parked = CameraHeight();
        flight.Fly.PressSpeedUp();
        Engine.StepFor(6);
        Assert.Equal(1.5f, CameraHeight() - parked, 0.2f);

        float CameraHeight() => Vector3.Dot(flight.Fly.cameraTrans.Position - flight.Plane.Position, flight.Plane.Up);
    }

    [Theory]
    [InlineData(AerobaticType.RollLeft)]
    [InlineData(AerobaticType.FlipFlop)]
    [InlineData(AerobaticType.Climbout)]
    public void TouchingDownEndsAManoeuvre(AerobaticType manoeuvre)
    {
        var (flight, ground) = TakeOff();
        flight.Fly.StartAero((int)manoeuvre);
        Engine.StepFor(0.2);
        Assert.True(flight.Fly.isAerobatic);

        flight.Plane.Position = flight.Plane.Position with { Y = ground.LandHeight - 1 };
        ground.EnterLandWay = true;
        flight.Until(() => ground.State == TakeOffState.Stop);
        ManoeuvreTests.AssertRest(flight.Fly);
    }

    [Theory]
    [InlineData(TakeOffState.CollideTerrain)]
    [InlineData(TakeOffState.Stop)]
    public void APlaneLostOnTheRunwayIsInTheAirAfterwards(TakeOffState lostIn)
    {
        var (flight, ground) = TakeOff();
        flight.Plane.Position = flight.Plane.Position with { Y = ground.LandHeight - 1 };
        ground.EnterLandWay = true;
        flight.Until(() => ground.State == lostIn);
        Engine.StepFor(0.1);

        ground.DropControl(); // as the runway does it
        Engine.StepFor(1.5);
        Assert.Equal((TakeOffState.OutControl, true), (ground.State, flight.Fly.InControlling));
        Assert.Equal(0, ground.cameraTweenTarget.LocalPosition.Y, 0.01f);
    }

    static (TestFlight Flight, TakeOffAndLandController Ground) TakeOff()
    {
        var flight = new TestFlight(template: "unit_prefab_PlayerPlaneOnGround", start: new Vector3(0, 14, -4000));
        var ground = flight.Fly.TolCtrl!;
        ground.CanWork = true;
        flight.Fly.PressSpeedUp();
        Engine.StepFor(6);
        flight.Fly.ReleaseSpeedUp();
        return (flight, ground);
    }
}
