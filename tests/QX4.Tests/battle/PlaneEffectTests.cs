/*
 * Exercises the visual parts of flying: moving parts, contrails, engine flames, the sonic boom,
 * speed lines, haze and field of view. Some tests feed table rows to static functions, while
 * others build a small scene, advance it with Engine.Step or StepFor and read the outcome. Flames
 * and brakes are steered by Messenger broadcasts, so they have to exist before the message is
 * sent. State such as the terrain name and the haze is static and shared with the code under test.
 */
using Zarn;
using Zarn.QX4;
using static Zarn.RudderAnimation;

namespace QX4.Tests.Battle;

public class PlaneEffectTests : UnitFixture
{
    /// <summary>
    /// The part after the underscore decides. Side and direction are not plain suffix checks:
    /// SpoilerR is up but SpoilerLX is not, and TailVL reports isLeft false although it ends in L.
    /// </summary>
    [Theory]
    [InlineData("Cinder_SpoilerR", RudderType.Spoiler, false, true)]
    [InlineData("Cinder_SpoilerLX", RudderType.Spoiler, true, false)]
    [InlineData("Scythe_WingQL", RudderType.FrontHorizontalTrail, true, false)]
    [InlineData("Scythe_WingInR", RudderType.Wing, false, false)]
    [InlineData("Scythe_TailHL", RudderType.HorizontalTrail, true, false)]
    [InlineData("Scythe_TailVL", RudderType.VerticalTrail, false, false)]
    [InlineData("Scythe_Body", RudderType.None, false, false)]
    public void PartsAreKnownByTheirNames(string name, RudderType kind, bool isLeft, bool isUp) => Assert.Equal((kind, isLeft, isUp), Recognize(name));

    [Theory]
    [InlineData(100)]
    [InlineData(200)]
    [InlineData(400)]
    public void AContrailIsAsLongAtAnySpeed(float speed)
    {
        var model = new WorldObject("Model").Transform;
        var tip = new WorldObject("TL", model).Transform;
        var trail = AppearanceControl.EquipTrail(model, "TL", isPlayer: false)!;
        // The trail is equipped at the origin and only then lifted by 500. If its far end stayed
        // at the old place, the length would exceed the upper bound of 68.
        model.Position = new Vector3(0, 500, 0);
        for (var frame = 0; frame < 60; frame++)
        {
            model.Position += new Vector3(0, 0, speed * Time.Delta);
            Engine.Step();
        }

        var points = trail.GetComponent<LineRenderer>()!.Points;
        // The first point sits exactly on the wing tip and the last one is the far end, so their
        // distance is the length compared across speeds.
        Assert.Equal(tip.Position, points[0]);
        Assert.InRange(Vector3.Distance(points[0], points[^1]), speed < 150 ? 45 : 66, 68); // a slow plane's way is only known so far back
    }

    [Fact]
    public void OnlyThePlayersFlamesFollowHisSpeed()
    {
        new WorldObject("Battle").AddComponent<BattleManager>().Enabled = false;
        var flames = new List<EngineFlameV6>();
        foreach (var isPlayer in new[] { true, false })
        {
            // The prefab is called V5 but carries an EngineFlameV6 component, and the lookup goes
            // by the component.
            var flame = Engine.Instantiate(Loader.ParticlePrefabLoader("EngineFlameV5_Attack")!).GetComponent<EngineFlameV6>()!;
            flame.SetPlaneOwner(isPlayer);
            flames.Add(flame);
        }

        // Both flames are alive when this goes out. Only the one owned by the player stretches, to
        // about 2.2, while the other must stay at exactly 1.
        Messenger.Broadcast("InUpSpeed");
        Engine.StepFor(2);
        Assert.InRange(flames[0].meshOut!.LocalScale.Z, 2.1f, 2.3f);
        Assert.Equal(1, flames[1].meshOut!.LocalScale.Z);

        Messenger.Broadcast("NormalSpeed"); // all that follows a short tap of the key
        Engine.StepFor(2);
        Assert.InRange(flames[0].meshOut!.LocalScale.Z, 0.9f, 1.1f);
    }

    [Fact]
    public void ABrakeClosesAfterAShortTapOfTheKey()
    {
        new WorldObject("Battle").AddComponent<BattleManager>().Enabled = false;
        var brake = new WorldObject("Cinder_SpoilerL").AddComponent<RudderAnimation>().Transform;
        Engine.Step();
        Messenger.Broadcast("InDownSpeed");
        Engine.StepFor(1);
        // The brake has no parent, so the angle to the world's Z axis is its opening angle.
        Assert.True(Mathx.Angle(brake.Forward, Vector3.UnitZ) > 20);

        Messenger.Broadcast("NormalSpeed"); // all that follows
        Engine.StepFor(2);
        Assert.Equal(0, Mathx.Angle(brake.Forward, Vector3.UnitZ), 0.1f);
    }

    /// <summary>
    /// Twelve flames in view yield ten, which is the most the pass takes. A nozzle at 30 is too far
    /// beyond the clip distance of 10, and one at -20 lies behind the camera.
    /// </summary>
    [Theory]
    [InlineData(3, 8, 3)]
    [InlineData(12, 8, 10)]
    [InlineData(1, 15, 1)] // its tail reaches into the ten metres
    [InlineData(1, 30, 0)]
    [InlineData(1, -20, 0)]
    public void OnlyNearFlamesInViewShimmer(int flames, float ahead, int expected)
    {
        var camera = new WorldObject("Camera").AddComponent<Camera>();
        for (var i = 0; i < flames; i++)
        {
            // EquipEngine gets the plane and a nozzle name, so a child of that name must be there
            // first.
            var nozzle = new WorldObject("EM", new WorldObject("Plane").Transform).Transform;
            nozzle.Position = new Vector3(0, 0, ahead);
            AppearanceControl.EquipEngine(101, nozzle.Parent!, "EM");
        }

        var pass = new EngineFlameDistortRenderPass(new Material(), new Material());
        pass.UpdateSettings(farClipDistance: 10, timeFactor: 1, strength: 1);
        Assert.Equal(expected, pass.FindVisible(new Frustum(camera.WorldToCamera * camera.Projection), camera.Transform).Length);
    }

    [Fact]
    public void ASonicBoomComesOnceAndGoes()
    {
        var boom = AppearanceControl.EquipSonicBoombEffect(new WorldObject("Plane").Transform)!;
        var shakes = 0;
        Messenger<int>.AddListener("ShakeCameraBegin", _ => shakes++);
        Engine.Step();
        Assert.False(boom.WorldObject.ActiveSelf);

        boom.MakeEffect();
        Engine.StepFor(0.5);
        // This second call comes while the effect still runs and must be ignored: the shake count
        // stays 1, and 0.6 later, 1.1 after the first call, the boom is gone. A restart would have
        // kept it active.
        boom.MakeEffect();
        Assert.Equal((true, 1), (boom.WorldObject.ActiveInScene, shakes));
        Engine.StepFor(0.6);
        Assert.False(boom.WorldObject.ActiveSelf);
    }

    /// <summary>
    /// From 0.5 on the scale grows evenly by 0.2222 per unit of time: 1.0889 + 0.4 * 0.2222 =
    /// 1.1778. The value 0.5 at 0.05 lies off that line, as the start is much steeper.
    /// </summary>
    [Theory]
    [InlineData(0.05f, 0.5f, 0.5f)]
    [InlineData(0.5f, 1, 1.0889f)]
    [InlineData(0.9f, 0.5f, 1.1778f)]
    [InlineData(1.1f, 0, 1.2222f)]
    public void ASonicBoomGrowsAndFades(float time, float alpha, float scale)
    {
        Assert.Equal(alpha, SonicBoom.AlphaAt(time), 0.001f);
        Assert.Equal(scale, SonicBoom.ScaleAt(time), 0.001f);
    }

    /// <summary>
    /// Unreadable text must give an empty result instead of an exception. In the last row the
    /// number 7 under "2" is no badge text, yet entry 1 is still read, with 5 taken from before the
    /// @.
    /// </summary>
    [Theory]
    [InlineData(null, 0)]
    [InlineData("no json", 0)]
    [InlineData("[1]", 0)]
    [InlineData("""{ "0": "5@0_2_30_1", "x": "5@0_2_30_1" }""", 0)]
    [InlineData("""{ "1": "5@0_2_30_1", "2": 7 }""", 5)]
    public void BadgesOfOtherPlayersAreReadWithCare(string? text, int expected) =>
        Assert.Equal(expected, PlaneMaterialLoader.ReadBadges(text).GetValueOrDefault(1).badgeId);

    /// <summary>
    /// With y at -12 the point is moved to the given x of -30. With y at 40 it is clear of the
    /// middle and keeps its x of 10.
    /// </summary>
    [Theory]
    [InlineData(10, -12, -30)]
    [InlineData(10, 40, 10)]
    public void SpeedLinesLeaveTheMiddleFree(float x, float y, float placed) => Assert.Equal(new Vector2(placed, y), SpeedLine.KeepAside(new Vector2(x, y), -30));

    [Fact]
    public void TheMapTellsHowFarOneSees()
    {
        // Set before the step, because the fog control derives the haze distance from the terrain.
        BattleContext.TerrainName = TerrainName.HM;
        new WorldObject("Fog").AddComponent<GlobalFogControl>();
        Engine.Step();
        Assert.InRange(Lighting.HazeDistance, 11_000, 11_200);
        GlobalFogControl.DisableFog();
        Assert.Equal(0, Lighting.HazeDistance);
    }

    /// <summary>
    /// The entry with the smallest limit strictly above the shape wins. 1.33 is below 1.5 and gets
    /// 70; 1.5 is not below itself, so the entry for 2 gives 60; 2.2 is beyond both and falls back
    /// to 55.
    /// </summary>
    [Theory]
    [InlineData(1.33f, 70)]
    [InlineData(1.5f, 60)] // a limit belongs to the wider ones
    [InlineData(2.2f, 55)]
    public void NarrowWindowsSeeMore(float shape, float degrees) =>
        Assert.Equal(degrees, CameraFieldOfViewHelper.Choose([new(2, 60), new(1.5f, 70)], shape, otherwise: 55));
}
