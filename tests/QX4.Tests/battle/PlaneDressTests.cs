/*
 * Builds the fighters from their shipped prefabs and checks what is added to them: engine flames,
 * rudders, a combined mesh, wing mist and the rotating stand. Make instantiates the prefab of a
 * plane id and calls SetUp, on which the tests of whole planes rest. AppearanceControl then adds
 * flames or mist to the model, and it keeps track of the flames, because GetChromakeyRenderers
 * finds them without being given a plane.
 */
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>The shipped fighters with their paint, flames and moving parts.</summary>
public class PlaneDressTests : UnitFixture
{
    [Theory]
    [InlineData(101)]
    [InlineData(106)]
    [InlineData(201)]
    [InlineData(202)]
    [InlineData(301)]
    [InlineData(418)]
    public void EachFighterHasItsFlamesGearAndRuddersThatSteerTheRightWay(int planeId)
    {
        using var log = new LogCapture();
        var plane = Make(planeId, inHangar: false, combineMesh: false);
        var flames = AppearanceControl.EquipEngineInBattlefield(planeId, plane.Transform);
        Assert.Equal(plane.EngineFlames.Count, flames.Count);
        Assert.Equal(flames.Count, AppearanceControl.GetChromakeyRenderers(new MeshRenderer[10]));
        Assert.True(flames.Count > 0 && plane.PlaneMaterialLoader!.LZRenderer.Exists());

        // in a turn to the right, trailing edges rise on the right, sink on the left, and swing to the right on fins; brakes open
        var rudders = plane.WorldObject.GetComponentsInChildren<RudderAnimation>();
        // The positions at rest have to be taken before the rudders move, since only the
        // difference is judged.
        var edges = rudders.ConvertAll(Edge);
        foreach (var rudder in rudders) rudder.SimulateFlyTween(new Vector2(1, 0), speedDown: true);
        Engine.StepFor(2);
        foreach (var (rudder, rest) in rudders.Zip(edges))
        {
            var way = Edge(rudder) - rest;
            // Turns each movement into a number that is positive when it goes the right way. Kinds
            // of rudder that are not listed get 1 and pass whatever they do.
            var rightWay = rudder.RudderType switch
            {
                RudderType.Spoiler => way.Length(),
                RudderType.VerticalTrail => way.X,
                RudderType.Wing => rudder.IsLeft ? -way.Y : way.Y,
                _ => 1,
            };
            Assert.True(rightWay > 0.1f, $"{rudder.Name} moves by {way}");
        }

        // The loop above would also pass without a single rudder, so at least one on a wing is
        // required.
        Assert.Contains(rudders, rudder => rudder.RudderType == RudderType.Wing);
        log.AssertNoErrors();

        // A point one unit behind the hinge. The hinge itself stays in place when a rudder turns,
        // so its own position would show nothing.
        static Vector3 Edge(RudderAnimation rudder) => rudder.Transform.TransformPoint(-Vector3.UnitZ);
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 0)]
    public void ACombinedPlaneIsOneMeshInItsCoatHoweverOftenItIsPainted(bool inHangar, int levels)
    {
        // A second plane that is not combined gives the measure: the vertices of its enabled
        // renderers and the material they wear.
        var apart = Make(101, inHangar, combineMesh: false).PlaneMaterialLoader!.Renderers.FindAll(part => part.Enabled);
        var plane = Make(101, inHangar, combineMesh: true);
        var parts = plane.WorldObject.GetComponentsInChildren<MeshRenderer>().Count;
        // Painting the same plane again must reuse the combined mesh. If it added another, the
        // number of renderers would grow beyond the one just counted.
        plane.SetUp(101, 0, null, inHangar, highQualityTexture: false, showPilot: false, combineMesh: true);

        var skin = plane.PlaneMaterialLoader!;
        var body = skin.GetComponent<MeshRenderer>()!;
        Assert.Equal(apart.Sum(part => part.Mesh!.VertexCount), body.Mesh!.VertexCount);
        Assert.Same(apart[0].SharedMaterial, body.SharedMaterial);
        Assert.Equal(parts, plane.WorldObject.GetComponentsInChildren<MeshRenderer>().Count);
        Assert.Equal(levels, skin.GetComponent<LodGroup>().OrNull()?.Levels.Count ?? 0);
        // There is exactly one group for the whole plane. In the hangar it sits on the skin with
        // two levels, otherwise elsewhere, and in both cases its nearest level has to contain the
        // combined body.
        Assert.Contains(body, Assert.Single(plane.WorldObject.GetComponentsInChildren<LodGroup>()).Levels[0].Renderers);
        Assert.All(skin.BadgeRenderers, badge => Assert.True(badge.WorldObject.ActiveInScene));
    }

    [Fact]
    public void OnlyBurningFlamesHaveHotAirAndNoMoreThanThereIsRoomFor()
    {
        var model = new WorldObject("Model").Transform;
        foreach (var mount in (string[])["EL", "ER", "EM", "ELX"]) _ = new WorldObject(mount, model);
        var flames = AppearanceControl.EquipEngineInBattlefield(101, model);
        // Four mounts have a flame but the array has room for three, so the result is cut to its
        // length.
        Assert.Equal(3, AppearanceControl.GetChromakeyRenderers(new MeshRenderer[3]));

        Engine.DestroyNow(flames[0]);
        flames[1].SetActive(false);
        var found = new MeshRenderer[3];
        // One flame is destroyed and one inactive, which leaves two of the four. Both kinds have
        // to be skipped, so the result may be lower than the number of flames that were equipped.
        Assert.Equal(2, AppearanceControl.GetChromakeyRenderers(found));
        // The renderer that is handed out is switched off itself, so Enabled does not tell whether
        // a flame burns.
        Assert.Equal((false, new Vector3(0, 0, -2.17f)), (found[0].Enabled, found[0].Transform.Parent!.LocalPosition));
    }

    /// <summary>
    /// The rows lie on both sides of the end: a flip-flop streams for about 3 s, a climb for about
    /// 1.5 s, and a roll not at all.
    /// </summary>
    [Theory]
    [InlineData(AerobaticType.FlipFlop, 2.9, true)]
    [InlineData(AerobaticType.FlipFlop, 3.1, false)]
    [InlineData(AerobaticType.Climbout, 1.4, true)]
    [InlineData(AerobaticType.Climbout, 1.6, false)]
    [InlineData(AerobaticType.RollLeft, 0.1, false)]
    public void MistStreamsOffTheWingsInLoops(AerobaticType type, double seconds, bool streams)
    {
        var plane = Make(101, inHangar: false, combineMesh: false);
        // The mist has to be on the wings before the broadcast, which reaches only those who
        // already listen.
        AppearanceControl.EquipWingAirflow(101, plane.Transform);
        Messenger<int>.Broadcast("StartAerobatic", (int)type);
        Engine.StepFor(seconds);
        Assert.Equal([streams, streams], plane.WorldObject.GetComponentsInChildren<ParticleSystem>().Select(mist => mist.IsPlaying));
    }

    [Fact]
    public void TheNextStandGoesOnWhereTheLastOneStopped()
    {
        var first = new WorldObject("Stand").AddComponent<RotatePlane>();
        Engine.StepFor(2);
        CameraCloseUp.IsCloseUp = true;
        Engine.StepFor(1);
        Engine.DestroyNow(first.WorldObject);
        // The new stand has the angle at once, without a frame of its own. The angle therefore
        // outlives the destroyed stand and includes the second spent in close-up.
        Assert.Equal(8 + 16 + 8, new WorldObject("Stand").AddComponent<RotatePlane>().Transform.LocalEuler.Y, 0.2f);
    }

    /// <summary>
    /// Every call puts another plane into the scene, so tests with two of them search below the one
    /// they mean.
    /// </summary>
    static PlanePrefabHierarchyKeeper Make(int planeId, bool inHangar, bool combineMesh)
    {
        var plane = Engine.Instantiate(Loader.PlayerPlanePrefabLoader(CfgDataAdapter.GetPlanePrefabName(planeId))!).GetComponent<PlanePrefabHierarchyKeeper>()!;
        plane.SetUp(planeId, 0, null, inHangar, highQualityTexture: false, showPilot: false, combineMesh);
        return plane;
    }
}
