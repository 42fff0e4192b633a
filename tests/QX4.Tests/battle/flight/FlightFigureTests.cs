/*
 * Measures turn circles, speed changes, loops and steep turns by flying a player's plane with a
 * fixed stick and timing it. The constructor builds the flight and lets it settle for 2 seconds;
 * each test then sets stick or power and steps until a condition holds. The expected numbers
 * belong together, so a change to speed or turn rate shifts several of them.
 */
using QX4.Tests.Battle;
using Zarn;

namespace QX4.Tests;

/// <summary>What a pilot can measure in the whole plane of speed 200 and turn rate 40.</summary>
public class FlightFigureTests : UnitFixture
{
    readonly TestFlight flight;

    public FlightFigureTests()
    {
        flight = new TestFlight(BuildPlayer());
        // A negative reduction adds energy.
        flight.Player.GetComponent<PlayerPlaneAction>()!.ReduceEnergy(-1000); // enough for the longest speed-up
        Engine.StepFor(2);
    }

    float ShownSpeed => flight.Speed * CfgDataCollection.GetMiscCfgData().PlaneSpeedDisplayScale;

    /// <summary>
    /// Wrapped to -180 to 180, so a nose 40 degrees up reads -40 and not 320.
    /// </summary>
    float Pitch => Mathx.DeltaAngle(0, flight.Plane.Euler.X);

    /// <summary>
    /// The radius follows from speed and time: 200 * 9 / 2π = 286, 400 * 9 / 2π = 573 and 78 * 7.2
    /// / 2π = 89.
    /// </summary>
    [Theory]
    [InlineData(PowerState.Normal, 720, 9, 286)]
    [InlineData(PowerState.SpeedUp, 1440, 9, 573)]
    [InlineData(PowerState.SpeedDown, 280.8f, 7.2f, 89)]
    public void EachSpeedHasItsCircle(PowerState state, float shownSpeed, float seconds, float radius)
    {
        if (state == PowerState.SpeedUp) flight.Fly.PressSpeedUp();
        if (state == PowerState.SpeedDown) flight.Fly.PressSpeedDown();
        flight.Stick.Value = new Vector2(0, 1);
        Engine.StepFor(12);
        Assert.Equal(shownSpeed, ShownSpeed, 0.1f);

        var (heading, start) = (flight.Plane.Forward, Time.Now);
        var (least, most) = (float.MaxValue, float.MinValue);
        flight.Until(() =>
        {
            (least, most) = (MathF.Min(least, flight.Plane.Position.X), MathF.Max(most, flight.Plane.Position.X));
            // Skips the first second, when the plane still points along the heading it is compared
            // with.
            return Time.Now > start + 1 && Mathx.Angle(flight.Plane.Forward, heading) < 0.5f;
        });
        Assert.Equal(seconds, Time.Now - start, 0.05f);
        // Over a full circle the spread along one axis is the diameter.
        Assert.Equal(radius, (most - least) / 2, 1f);
    }

    [Fact]
    public void ATurnBeginsAtOnce()
    {
        flight.Stick.Value = new Vector2(0, 1);
        Assert.InRange(flight.Until(() => flight.Fly.flySystem.currentDirection.Y >= 0.9f * 40), 0.15f, 0.25f);
    }

    [Fact]
    public void SpeedComesSlowlyAndGoesAtOnce()
    {
        flight.Fly.PressSpeedUp();
        Assert.Equal(2.8f, flight.Until(() => flight.Speed >= 380), 0.1f);
        Engine.StepFor(8);
        flight.Fly.ReleaseSpeedUp();
        Assert.Equal(0.4f, flight.Until(() => flight.Speed <= 220), 0.05f);
    }

    [Fact]
    public void ALoopEndsLowerThanItBegan()
    {
        var (start, top) = (flight.Plane.Position.Y, 0f);
        flight.Stick.Value = new Vector2(-1, 0);
        // The loop starts along the very direction that ends it, so the first second is flown
        // before checking and added back to the time.
        Engine.StepFor(1);
        var seconds = 1 + flight.Until(() =>
        {
            top = MathF.Max(top, flight.Plane.Position.Y);
            return Mathx.Angle(flight.Plane.Forward, Vector3.UnitZ) < 0.5f;
        });
        // A full turn at 40 degrees a second takes 360 / 40 = 9 seconds.
        Assert.Equal(9, seconds, 0.2f);
        Assert.Equal(463, top - start, 5f);
        Assert.Equal(-219, flight.Plane.Position.Y - start, 5f);
    }

    /// <summary>Beyond 35 degrees the plane turns about its own vertical.</summary>
    [Theory]
    [InlineData(-30, -30)]
    [InlineData(-40, 39)]
    public void ASteepTurnFallsOverTheWing(float pitch, float after)
    {
        // Negative pitch is nose up. Five seconds make a little over half a turn; about a tilted
        // vertical that turns 40 degrees up into nearly as much down, while at 30 the pitch is
        // kept.
        flight.Plane.Euler = new Vector3(pitch, 0, 0);
        flight.Stick.Value = new Vector2(0, 1);
        Engine.StepFor(5);
        Assert.Equal(after, Pitch, 2f);
    }
}
