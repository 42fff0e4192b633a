using QX4.Tests.Battle;
using Zarn;

namespace QX4.Tests;

/// <summary>From a key to what the real plane does and pays for it.</summary>
public class PilotCommandTests : UnitFixture
{
    readonly ManualInput devices = new();
    readonly PlayerPlaneAction plane;

    public PilotCommandTests()
    {
        Input.Source = devices;
        var keeper = Engine.Instantiate(Loader.PrefabLoader("unit_prefab_PlayerPlane")!).GetComponent<PlayerPlaneHierarchyKeeper>()!;
        keeper.Transform.Position = new Vector3(0, 2000, 0);
        keeper.UnitManager!.BuildUnit(PlaneData(Me));
        keeper.PlayerEnterAnimTrigger.PlayEmptyAnim();
        plane = keeper.PlayerPlaneAction!;
        Engine.Step();
    }

    [Theory]
    [InlineData(Key.Q, AerobaticType.RollLeft, 18)]
    [InlineData(Key.E, AerobaticType.RollRight, 18)]
    [InlineData(Key.R, AerobaticType.FlipFlop, 30)]
    [InlineData(Key.F, AerobaticType.Climbout, 24)]
    public void AKeyStartsAManoeuvreForItsEnergy(Key key, AerobaticType manoeuvre, float energy)
    {
        devices.Press(key);
        Engine.StepFor(0.1);
        Assert.Equal(manoeuvre, plane.GetActiveAerobaticType());
        Assert.Equal(1 - energy / plane.PlaneProperty!.MaxEnergy, plane.GetEnergyProgress(), 0.011f);
    }

    [Fact]
    public void WithoutEnergyThereIsNone()
    {
        plane.ReduceEnergy(90);
        devices.Press(Key.R);
        Engine.StepFor(0.1);
        Assert.False(plane.IsAerobatic);
    }

    [Fact]
    public void SpeedFollowsItsKeys()
    {
        devices.Press(Key.LeftShift);
        Engine.StepFor(2);
        Assert.True(plane.InSpeedUp);
        Assert.InRange(plane.GetSpeed(), 300, 400);
        devices.Release(Key.LeftShift);
        devices.Press(Key.LeftControl);
        Engine.StepFor(2);
        Assert.True(plane.InSpeedDown);
        Assert.InRange(plane.GetSpeed(), 78, 120);
    }

    [Fact]
    public void SteadyFlightLeavesNoGarbage()
    {
        devices.Press(Key.D);
        devices.Press(Key.LeftShift);
        Engine.StepFor(6); // trails have their full length
        Assert.Equal(0, Garbage.Of(() => Engine.StepFor(5)));
    }
}
