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
        plane = BuildPlayer().PlayerPlaneAction!;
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
    public void AHeldSpeedKeyCountsAgainAfterTheOther()
    {
        devices.Press(Key.LeftShift);
        Engine.Step();
        devices.Press(Key.LeftControl);
        Engine.Step();
        Assert.True(plane.InSpeedDown);
        devices.Release(Key.LeftControl);
        Engine.Step();
        Assert.True(plane.InSpeedUp);
    }

    [Fact]
    public void AKeySwitchesTheSmokeOnAndOff()
    {
        Singleton<GenericPoolManager<ColorSmoke>>.Inst.Init(Loader.ColorSmokeLoader()!, 1);
        Assert.Equal([true, false, true], [Tap(), Tap(), Tap()]);

        bool Tap()
        {
            devices.Press(Key.Z);
            Engine.StepFor(0.1);
            devices.Release(Key.Z);
            Engine.Step();
            return plane.FindActiveColorSmoke().Exists();
        }
    }

    [Theory]
    [InlineData(Key.D, 0)]
    [InlineData(Key.None, 5)]
    public void SteadyFlightLeavesNoGarbage(Key key, float mouseWay)
    {
        if (key != Key.None) devices.Press(key);
        devices.Press(Key.LeftShift);
        Fly(6); // trails have their full length
        Assert.Equal(0, Garbage.Of(() => Fly(5)));

        void Fly(int seconds)
        {
            for (var frame = 0; frame < 60 * seconds; frame++)
            {
                devices.MovePointerBy(new Vector2(mouseWay, 0));
                Engine.Step();
            }
        }
    }
}
