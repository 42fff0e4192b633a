/*
 * Checks the rules of the flight model: repeatable flight, gravity's effect on speed, levelling,
 * the escort's straight opening and the return from beyond the area. The constructor resets the
 * engine, then each test builds a TestFlight, sets pose or stick and steps time. Game mode and
 * message listeners have to be in place before the flight is built, because its first frames
 * already depend on them or report to them.
 */
using Zarn;
using Zarn.QX4;

namespace QX4.Tests;

public class FlightModelTests
{
    public FlightModelTests() => Engine.Reset();

    [Fact]
    public void TheSameStickGivesTheSameFlight()
    {
        // Compares position, rotation and camera exactly, so even a rounding difference between
        // the runs fails.
        Assert.Equal(Fly(), Fly());

        static (Vector3, Quaternion, Vector3) Fly()
        {
            // The second run must not inherit time or objects from the first.
            Engine.Reset();
            var flight = new TestFlight();
            for (var second = 0; second < 40; second++)
            {
                flight.Stick.Value = new Vector2(MathF.Sin(second), MathF.Cos(second * 0.7f));
                // Falls on seconds 4, 13, 22 and 31, which start manoeuvres 1, 2, 3 and 4 in turn.
                // The speed-up is held for 2 of every 5 seconds, so the two overlap in different
                // ways.
                if (second % 9 == 4) flight.Fly.StartAero(1 + second % 4);
                if (second % 5 == 3) flight.Fly.PressSpeedUp();
                if (second % 5 == 0) flight.Fly.ReleaseSpeedUp();
                Engine.StepFor(1);
            }

            return (flight.Plane.Position, flight.Plane.Rotation, flight.Fly.cameraTrans.Position);
        }
    }

    [Fact]
    public void DivesAreFasterAndClimbsSlower()
    {
        var flight = new TestFlight();
        flight.Fly.autoFindBalance = false;
        var gravity = CfgDataCollection.GetPlaneCommonAttrCfgData().GravitySpeedParam;
        // The share is the pitch divided by 90, positive for nose down: 45 gives 0.5 and straight
        // up gives -1. Returning to 0 shows that no speed is kept from the climb.
        foreach (var (pitch, share) in new[] { (45f, 0.5f), (-90f, -1f), (0f, 0f) })
        {
            flight.Plane.Euler = new Vector3(pitch, 0, 0);
            Engine.StepFor(0.1);
            Assert.Equal(200 * (1 + gravity * share), flight.Speed, 0.1f);
        }
    }

    /// <summary>From the first frame on, so that flames and trails know that it flies evenly.</summary>
    [Fact]
    public void APlaneStartsAtItsOwnSpeed()
    {
        var heard = new List<string>();
        // Registered before the plane exists, so a message from its very first frame is heard too.
        // Distinct allows the even message to repeat but leaves no room for a changing one.
        Messenger.AddListener("NormalSpeed", () => heard.Add("even"));
        Messenger.AddListener("InAdjustSpeed", () => heard.Add("changing"));
        var flight = new TestFlight(speed: 260);
        Engine.StepFor(0.1);
        Assert.Equal(260, flight.Speed, 0.01f);
        Assert.Equal(["even"], heard.Distinct());
    }

    [Theory]
    [InlineData(30, 2.2f)]
    [InlineData(-30, 2.2f)]
    [InlineData(175, 5.2f)]
    public void AReleasedStickLevelsTheWingsButNotTheNose(float roll, float seconds)
    {
        var flight = new TestFlight();
        flight.Plane.Euler = new Vector3(-10, 50, roll);
        var nose = flight.Plane.Forward;
        // The angle is wrapped, so wings near 359 degrees count as nearly level.
        Assert.Equal(seconds, flight.Until(() => MathF.Abs(Mathx.DeltaAngle(flight.Plane.Euler.Z, 0)) < 0.2f), 0.3f);
        Assert.InRange(Mathx.Angle(nose, flight.Plane.Forward), 0, 0.1f);
    }

    [Fact]
    public void LevellingNeverFightsThePilot()
    {
        var flight = new TestFlight();
        flight.Plane.Euler = new Vector3(0, 0, 60);
        // Long enough for levelling to have begun, which the next check confirms; otherwise its
        // stopping would prove nothing.
        Engine.StepFor(0.7);
        Assert.True(flight.Fly.balanceSystem.findBalance);
        flight.Stick.Value = new Vector2(-1, 0);
        Engine.Step();
        Assert.False(flight.Fly.balanceSystem.findBalance);
        // Pitching turns the plane about its wing axis and leaves that axis where it is. If the
        // wing direction moves, levelling is still at work.
        var wing = flight.Plane.Right;
        Engine.StepFor(1.5);
        Assert.InRange(Mathx.Angle(wing, flight.Plane.Right), 0, 0.2f);
    }

    [Fact]
    public void TheEscortOpensWithAStraightFlight()
    {
        BattleContext.GameMode = GameMode.NEXO_ESCORTAIRBUS;
        var flight = new TestFlight();
        flight.Stick.Value = new Vector2(0, 1);
        Engine.StepFor(2);
        // The stick is held to the side, yet the plane stays near X = 0.
        Assert.InRange(Vector3.Distance(new Vector3(0, 2000, 240), flight.Plane.Position), 0, 3);

        // Ends the straight opening, and the stick that is still held now turns the plane.
        CfgDataCollection.GetEscortAirbusCfgData().BeforeStartTime = 0;
        Engine.StepFor(1);
        Assert.InRange(flight.Plane.Euler.Y, 25, 40);
    }

    [Theory]
    [InlineData(9500, 2000, 0, 90)] // over the edge
    [InlineData(0, 5150, 0, 0)] // through the ceiling
    [InlineData(150, 5150, -90, 0)] // with the middle inside its turn
    [InlineData(9000, 5150, 9000, 45)] // both, in a corner
    public void ThePlaneIsLedBackIntoTheArea(float x, float y, float z, float heading)
    {
        var flight = new TestFlight();
        // Cases above 5000 start with the nose 30 degrees up, so they are leaving through the
        // ceiling rather than sinking back by themselves.
        flight.Plane.SetPose(new Vector3(x, y, z), Mathx.Euler(y > 5000 ? -30 : 0, heading, 0));
        var area = CfgDataCollection.GetTerrainCfgData().GetConfig(BattleContext.TerrainName).PlayerLimit;
        flight.Until(() => flight.Fly.pilotSystem.isAutoPiloting);
        var farthest = 0f;
        flight.Stick.Value = new Vector2(-1, 0); // wants to go on
        Assert.InRange(flight.Until(() =>
        {
            var place = flight.Plane.Position;
            // Only the upper X and Y limits are measured, since those are the ones the cases
            // cross. The lower bound of 1 below proves that the plane really was outside.
            farthest = MathF.Max(farthest, MathF.Max(place.X - area.MaxX, place.Y - area.MaxY));
            Assert.InRange(flight.Speed, 150, 260); // flown, not thrown
            return !flight.Fly.pilotSystem.isAutoPiloting;
        }), 2.5f, 8);
        Assert.InRange(farthest, 1, 240);
        // The autopilot may let go only once the plane is back inside.
        Assert.True(area.CheckPos(flight.Plane.Position));
    }
}
