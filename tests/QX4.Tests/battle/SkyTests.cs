/*
 * Sets up a tagged main camera and a terrain name, then adds the sky, cloud, sea, weather or fog
 * objects a test needs. Most results are read back from where the renderers pick them up: material
 * keywords, global shader values, Lighting and cloud colours. Several controllers spread their
 * work over frames, so the number of steps between a change and its check matters.
 */
using Nexo;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>Clouds, sky, fog and sea of a battle's map.</summary>
public class SkyTests : UnitFixture
{
    readonly Transform eye;

    public SkyTests()
    {
        var camera = new WorldObject("Camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        eye = camera.Transform;
        camera.Far = 30_000;
        BattleContext.TerrainName = TerrainName.HD;
    }

    [Fact]
    public void TheSeaMirrorsWhatStandsAboveItWhileTheQualityAllows()
    {
        var water = new WorldObject("Sea").AddComponent<WaterControl>();
        var (sea, mirror) = (water.Mat = new Material(), water.WorldObject.AddComponent<WaterReflection>());
        var camera = eye.GetComponent<Camera>()!;
        eye.SetPose(new Vector3(0, 100, 0), Mathx.Euler(10, 20, 30));
        Engine.StepFor(0.1);
        // The quality set at the start has no mirror even though the component is enabled.
        Assert.False(sea.IsKeywordOn("MIRROR"));

        Quality.Level = Quality.Levels.Count - 1;
        // Switched on a second time to show that texture and keyword return after being cleared.
        foreach (var isOn in (bool[])[true, false, true])
        {
            mirror.Enabled = isOn;
            Engine.StepFor(0.1);
            Assert.Equal((isOn, isOn), (sea.IsKeywordOn("MIRROR"), sea.GetTexture("_ReflectionTex").Exists()));
        }

        var mirrored = WorldObject.Find("ReflCamera")!.GetComponent<Camera>()!;
        // The two points are mirror images in the sea's surface at height 0. The main camera must
        // see the lower one at the same place of the picture where the mirrored camera sees the
        // peak.
        var (peak, belowWater) = (new Vector3(300, 200, 2000), new Vector3(300, -200, 2000));
        Assert.True(Vector2.Distance(camera.WorldToViewportPoint(belowWater).AsVector2(), mirrored.WorldToViewportPoint(peak).AsVector2()) < 0.001f);
        var view = new Frustum(mirrored.WorldToCamera * mirrored.Projection);
        Assert.True(view.MaySee(Bounds.At(peak, Vector3.One)));
        // What lies under water has to be cut from the mirrored view, or it would show up in the
        // reflection.
        Assert.False(view.MaySee(Bounds.At(belowWater, Vector3.One)));
    }

    [Fact]
    public void TheIslandsSkyCloudsAndSeaFollowItsControllers()
    {
        // Loaded additively, so the camera made in the constructor stays.
        Scenes.Load("scene_HD", SceneMode.Additive);
        eye.Position = new Vector3(300, 2500, -700);
        Engine.StepFor(0.2);
        var island = Landscape.Current!;
        // The sky follows the eye sideways but not in height: it is at 700 while the eye is at
        // 2500.
        Assert.Equal(new Vector3(300, 700, -700), Assert.Single(WorldObject.FindComponents<SkyRenderer>()).Transform.Position);

        var clouds = WorldObject.FindComponents<CloudSprite>();
        Assert.Equal(island.Shape.Clouds.Select(cloud => cloud.Position), clouds.Select(cloud => cloud.Transform.Position)); // above their shadows
        Assert.All(clouds, cloud => Assert.Equal(CloudManager.OpacityAt(Vector3.DistanceSquared(cloud.Transform.Position, eye.Position)), cloud.Color.A));

        var sea = Assert.Single(WorldObject.FindComponents<SeaRenderer>()).SharedMaterial!;
        // Despite its name the value is a reciprocal, one divided by the full width of the land.
        Assert.Equal(1 / (2 * island.Shape.Land.Half), sea.GetFloat("_OceanWidth"));
        Assert.True(Vector3.Distance(-Lighting.SunDirection, sea.GetVector("_WorldLightDir").AsVector3()) < 0.001f);
        Assert.Equal((true, false), (sea.IsKeywordOn("SHORELINE_ON"), sea.IsKeywordOn("SHORELINE_OFF")));
    }

    /// <summary>
    /// OpacityAt expects the squared distance, hence the multiplication; passing 600 itself would
    /// be read as a distance of about 24.
    /// </summary>
    [Theory]
    [InlineData(400, 0.64f)]
    [InlineData(600, 1)]
    [InlineData(15_000, 0.55f)]
    [InlineData(19_000, 0)]
    public void CloudsFadeNearAndFar(float distance, float opacity) => Assert.Equal(opacity, CloudManager.OpacityAt(distance * distance), 0.001f);

    [Fact]
    public void ACloudWaitsForItsTurnAndForBeingSeen()
    {
        QualityController.Low();
        var manager = new WorldObject("Clouds").AddComponent<CloudManager>();
        (manager.CloudColor, manager.uniMaxAlpha) = (new Color(1, 0.5f, 0, 0), 0.5f);
        var cloud = Engine.Instantiate(Loader.PrefabLoader("scene_cloud_prefab_Cloud")!, manager.Transform).GetComponent<CloudSprite>()!;
        cloud.Transform.Position = new Vector3(0, 0, 5000);
        // Stops in the very frame in which the cloud was updated, so the frames counted below
        // start right after its turn. The alpha ends at uniMaxAlpha, not at the 0 in CloudColor.
        for (var frame = 0; frame < 20 && cloud.Color.A != 0.5f; frame++) Engine.Step();
        Assert.Equal(new Color(1, 0.5f, 0, 0.5f), cloud.Color);

        cloud.Transform.Position = new Vector3(0, 0, 19_000);
        // At low quality the cloud's turn comes every ninth frame: eight steps leave the old alpha
        // and the ninth brings it to 0.
        for (var frame = 0; frame < 8; frame++) Engine.Step();
        Assert.Equal(0.5f, cloud.Color.A);
        Engine.Step();
        Assert.Equal(0, cloud.Color.A);

        // At this distance it would be visible again, but it is behind the camera. Clouds out of
        // view are not updated, so the alpha stays 0 however many turns pass.
        cloud.Transform.Position = new Vector3(0, 0, -5000);
        Engine.StepFor(1);
        Assert.Equal(0, cloud.Color.A);
    }

    /// <summary>
    /// Id 0 means no weather: the birds stay and a cloud manager exists. With id 2 the effect
    /// becomes the map's only child, and both birds and clouds are absent.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(2, true)]
    public void WeatherComesInPlaceOfTheClouds(int weatherId, bool hasWeather)
    {
        GameRoomMgr.Inst.WeatherId = weatherId;
        var (map, birds) = (new WorldObject("Map").AddComponent<SceneEffectLoader>(), new WorldObject("Birds"));
        map.WeatherEffectPrefab = Loader.PrefabLoader("effect_Fire");
        map.parentTran = map.Transform;
        map.RegularEffectList = [birds];
        Engine.Step();
        map.CheckEffect(); // not twice
        Assert.Equal((hasWeather ? 1 : 0, !hasWeather, !hasWeather), (map.Transform.ChildCount, birds.ActiveSelf, WorldObject.FindComponent<CloudManager>().Exists()));
    }

    [Fact]
    public void FogChangesInPlaceAndGoesWithItsMap()
    {
        var fog = new WorldObject("Fog").AddComponent<GlobalFogControl>();
        var kinds = fog.WorldObject.AddComponent<FogParamsController>();
        kinds.GlobalFogControl = fog;
        kinds.Chest = new FogParam { FogEndDistance = 9000, FogColor = new(new GradientKey(0, Color.Red)), MixCure = AnimationCurve.Constant(1) };
        Engine.Step();
        // Fetched before the fog changes and read afterwards through the same reference, which
        // shows that the texture is rewritten and not replaced.
        var table = (Texture2D)Shader.Globals.GetTexture("_DynamicTexture")!;
        Assert.Equal(HazeLook.Clear, Lighting.Haze);

        kinds.SetChest();
        // Row 0 holds the fog colour. In row 1 blue is 0 at the first texel and 255 at the last.
        Assert.Equal((new Color32(255, 0, 0), new Color32(255, 255, 0), new Color32(255, 255, 255)), (table[0, 0], table[0, 1], table[255, 1]));
        Assert.Equal(9000, Shader.Globals.GetFloat("_FogEnd"));
        Assert.NotEqual(HazeLook.Clear, Lighting.Haze);

        Engine.DestroyNow(fog.WorldObject);
        // With the control destroyed this call must not bring the fog back or touch the destroyed
        // table.
        GlobalFogControl.EnableFog(); // as choosing a quality in the hangar does
        Assert.Equal((false, 0, HazeLook.Clear), (table.Exists(), Shader.Globals.GetFloat("_FogEnd"), Lighting.Haze));
    }
}
