using Zarn;

namespace QX4.Tests;

public class ManoeuvreTests
{
    static readonly AerobaticType[] all = [AerobaticType.Climbout, AerobaticType.FlipFlop, AerobaticType.RollLeft, AerobaticType.RollRight];

    public ManoeuvreTests() => Engine.Reset();

    /// <summary>Planes of all kinds, requests at any moment, and pilots who pull at the stick.</summary>
    [Theory]
    [InlineData(60, 10)]
    [InlineData(30, 30)]
    public void EveryManoeuvreEndsAndLeavesThePictureAtRest(int framesPerSecond, int rounds)
    {
        var random = new RandomSource(framesPerSecond);
        for (var round = 0; round < rounds; round++)
        {
            Engine.Reset();
            var flights = Enumerable.Range(0, 50).Select(_ => new TestFlight(random.Range(160f, 280f), random.Range(30f, 60f))).ToArray();
            for (var frame = 0; frame < 14 * framesPerSecond; frame++)
            {
                foreach (var flight in flights)
                {
                    if (frame < 6 * framesPerSecond && random.Chance(0.02f)) flight.Fly.StartAero((int)all[random.Range(0, 4)]);
                    if (random.Chance(0.05f)) flight.Stick.Value = new Vector2(random.Range(-1, 2), random.Range(-1, 2));
                }

                Engine.Step(1.0 / framesPerSecond);
            }

            foreach (var flight in flights) AssertRest(flight.Fly);
        }
    }

    [Theory]
    [InlineData(AerobaticType.RollLeft, -1)]
    [InlineData(AerobaticType.RollRight, 1)]
    public void ARollLeadsAsideAndLeavesTheWheelToThePilot(AerobaticType roll, int side)
    {
        var flight = new TestFlight();
        flight.Fly.StartAero((int)roll);
        flight.Stick.Value = new Vector2(0, -side);
        Engine.StepFor(0.5);
        Assert.InRange(flight.Plane.Euler.Y, side < 0 ? 8 : 330, side < 0 ? 30 : 352);
        flight.Stick.Value = default;
        var heading = flight.Plane.Right;
        var start = flight.Plane.Position;
        flight.Until(() => !flight.Fly.isAerobatic);
        Assert.InRange(side * Vector3.Dot(flight.Plane.Position - start, heading), 60, 200);
        Assert.InRange(Mathx.Angle(flight.Fly.modelAeroTrans.Up, flight.Plane.Up), 0, 15); // two whole turns
    }

    [Theory]
    [InlineData(0)]
    [InlineData(180)]
    public void AFlipFlopLeadsBackTheWayItCameAndEndsUpright(float rollAtStart)
    {
        var flight = new TestFlight();
        flight.Plane.Euler = new Vector3(0, 0, rollAtStart);
        var endings = new List<AerobaticType>();
        Messenger<AerobaticType, float>.AddListener("EndingAerobatic", (type, _) => endings.Add(type));
        flight.Fly.StartAero((int)AerobaticType.FlipFlop);
        flight.Stick.Value = new Vector2(0, 1); // does nothing meanwhile
        Assert.InRange(flight.Until(() => flight.Fly.aerobaticLastStep), 2.8f, 3.1f);
        Assert.InRange(Vector3.Dot(flight.Plane.Forward, -Vector3.UnitZ), 0.999f, 1);
        Assert.InRange(flight.Plane.Up.Y, 0.999f, 1);
        Assert.InRange(flight.Fly.cameraParentTrans.Up.Y, 0.99f, 1);
        Assert.Equal([AerobaticType.FlipFlop], endings);
    }

    [Fact]
    public void AClimbOutPullsUpSteeplyAndGivesTheControlsBack()
    {
        var flight = new TestFlight();
        flight.Fly.StartAero((int)AerobaticType.Climbout);
        flight.Fly.StartAero((int)AerobaticType.RollLeft); // not now
        Assert.InRange(flight.Until(() => !flight.Fly.isAerobatic), 1, 2);
        Assert.Equal(AerobaticType.Climbout, flight.Fly.aerobaticType);
        Assert.Equal(-70, Mathx.DeltaAngle(0, flight.Plane.Euler.X), 0.1f);

        flight.Fly.StartAero((int)AerobaticType.RollLeft); // while the camera still comes back
        Engine.Step();
        Assert.True(flight.Fly.isAerobatic);
    }

    /// <summary>The auto-pilot takes the plane while the last manoeuvre still brings the picture to rest.</summary>
    [Theory]
    [InlineData(AerobaticType.Climbout)]
    [InlineData(AerobaticType.RollLeft)]
    public void AManoeuvreAtTheEdgeOfTheAreaLeavesThePictureStraight(AerobaticType manoeuvre)
    {
        var flight = new TestFlight();
        var area = CfgDataCollection.GetTerrainCfgData().GetConfig(BattleContext.TerrainName).PlayerLimit;
        flight.Plane.SetPose(new Vector3(area.MaxX - 60, 2000, 0), Mathx.Euler(0, 90, 0));
        flight.Fly.StartAero((int)manoeuvre);
        flight.Until(() => flight.Fly.pilotSystem.isAutoPiloting);
        flight.Until(() => !flight.Fly.aerobaticLastStep, atMost: 6);
        AssertRest(flight.Fly);
    }

    /// <summary>With these, the roll's own curves never bring the camera back.</summary>
    [Fact]
    public void ARollEndsWhateverItsTuningSays()
    {
        var flight = new TestFlight();
        flight.Fly.horizRollArgs.aeroCameraOffsetX_Curve = flight.Fly.horizRollArgs.horizSpeed_Curve = AnimationCurve.Linear();
        flight.Fly.StartAero((int)AerobaticType.RollLeft);
        Engine.StepFor(8);
        AssertRest(flight.Fly);
        Assert.Equal(0, flight.Fly.aeroManager.horizRoll.leftSpeed);
    }

    internal static void AssertRest(FlyController fly)
    {
        Assert.False(fly.isAerobatic || fly.aerobaticLastStep, $"{fly.aerobaticType} does not end.");
        Assert.Equal(fly.planeTrans, fly.cameraParentTrans.Parent);
        foreach (var node in new[] { fly.cameraParentTrans, fly.cameraAeroTrans, fly.modelAeroTrans })
        {
            Assert.True(node.LocalPosition.Length() < 0.1f, $"After {fly.aerobaticType} {node.Name} stands at {node.LocalPosition}.");
            Assert.True(Mathx.Angle(node.LocalRotation, Quaternion.Identity) < 1, $"After {fly.aerobaticType} {node.Name} is turned by {node.LocalEuler}.");
        }
    }
}
