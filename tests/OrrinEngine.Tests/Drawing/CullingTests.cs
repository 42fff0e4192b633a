namespace OrrinEngine.Tests;

/// <summary>What a camera at the origin, looking along z, finds worth drawing, and in which order.</summary>
public class CullingTests
{
    readonly Camera camera;
    readonly Material solid = new();
    readonly Mesh cube = Meshes.Box(Vector3.One);

    public CullingTests()
    {
        Engine.Reset();
        camera = new WorldObject("Camera").AddComponent<Camera>();
    }

    [Fact]
    public void OnlyWhatIsInSightIsDrawn()
    {
        Add("ahead", z: 20);
        Add("behind", z: -20);
        Add("too far", z: 2000);
        Add("beside", x: 60, z: 20);
        Add("big beside", x: 60, z: 20, size: 110);
        Add("switched off", z: 20).Enabled = false;
        Add("unseen layer", z: 20).WorldObject.Layer = 9;
        Add("near enough for its layer", z: 20).WorldObject.Layer = 7;
        Add("too far for its layer", z: 60).WorldObject.Layer = 7;
        Add("without a mesh", z: 20).Mesh = null;
        camera.CullingMask = ~(1 << 9);
        camera.SetLayerDistance(7, 40);

        Assert.Equal(["ahead", "big beside", "near enough for its layer"], Drawn().Order());
    }

    [Fact]
    public void SolidThingsComeFirstAndSeeThroughOnesFromFarToNear()
    {
        var glass = new Material { Queue = RenderQueue.Transparent };
        Add("near glass", z: 10, material: glass);
        Add("far glass", z: 50, material: glass);
        Add("glass on top", z: 90, material: glass).SortingOrder = 1;
        Add("far", z: 90);
        Add("near", z: 5);
        Add("ground", z: 30, material: new Material { Queue = RenderQueue.Background });

        Assert.Equal(["ground", "near", "far", "far glass", "near glass", "glass on top"], Drawn());
    }

    [Fact]
    public void EqualMaterialsStandTogether()
    {
        var materials = Enumerable.Range(0, 5).Select(_ => new Material()).ToArray();
        for (var i = 0; i < 40; i++) Add($"{i % 5}", z: 10 + i * 7 % 40, material: materials[i % 5]);
        var drawn = Drawn();
        Assert.Equal(4, drawn.Zip(drawn.Skip(1)).Count(pair => pair.First != pair.Second));
    }

    [Fact]
    public void EachPartIsSortedByItsOwnMaterial()
    {
        var car = Add("car", z: 10);
        car.Mesh = Meshes.Box(Vector3.One);
        car.Mesh.SetTriangles(1, [0, 1, 2]);
        car.SetMaterial(1, new Material { Queue = RenderQueue.Transparent });
        Add("road", z: 10);

        Engine.Step();
        Assert.Equal(3, camera.Queue.Count);
        Assert.Equal(("car", 1), (camera.Queue[2].Renderer.Name, camera.Queue[2].Part));
    }

    [Theory]
    [InlineData(10, "fine")]
    [InlineData(60, "rough")]
    [InlineData(600, null)]
    public void FarThingsAreShownSimpler(float distance, string? expected)
    {
        var group = new WorldObject("Tree").AddComponent<LodGroup>();
        var (fine, rough) = (Add("fine", z: distance), Add("rough", z: distance));
        group.Transform.Position = fine.Transform.Position;
        group.Levels = [new LodLevel { Height = 0.05f, Renderers = [fine] }, new LodLevel { Height = 0.01f, Renderers = [rough] }];
        Assert.Equal(expected is null ? [] : [expected], Drawn());

        group.Enabled = false;
        Assert.Equal(distance < 1000 ? 2 : 0, Drawn().Count);
    }

    [Fact]
    public void AMovedRendererIsFoundWhereItIsNow()
    {
        var ship = Add("ship", z: -20);
        var fleet = new WorldObject("fleet").Transform;
        ship.Transform.SetParent(fleet);
        Assert.Empty(Drawn());
        Assert.False(ship.IsVisible);

        fleet.Position = new Vector3(0, 0, 50);
        Assert.Equal(["ship"], Drawn());
        Assert.True(ship.IsVisible);

        ship.Mesh!.Positions = [new Vector3(0, 0, -400), new Vector3(1, 0, -400), new Vector3(0, 1, -400)];
        Assert.Empty(Drawn());
    }

    [Fact]
    public void WhoWatchesHearsOfItOnceForEachCameraThatSeesIt()
    {
        Add("seen", z: 20).WorldObject.AddComponent<Watcher>();
        Add("unseen", z: -20).WorldObject.AddComponent<Watcher>();
        new WorldObject("Other").AddComponent<Camera>();
        Engine.Step();
        Assert.Equal(["seen from Camera", "seen from Other"], Watcher.Heard);
    }

    /// <summary>Otherwise whoever still knows the camera of the last battle keeps its whole landscape in memory.</summary>
    [Fact]
    public void ADestroyedCameraForgetsWhatItHasDrawn()
    {
        Add("ahead", z: 20);
        Engine.Step();
        Engine.DestroyNow(camera.WorldObject);
        Assert.Equal(0, camera.Queue.Count);
    }

    [Fact]
    public void ASteadyPictureAllocatesNothing()
    {
        for (var i = 0; i < 200; i++) Add("", z: i, material: i % 2 == 0 ? solid : new Material { Queue = RenderQueue.Transparent });
        Engine.StepFor(2);
        Assert.Equal(0, Garbage.Of(() => Engine.StepFor(1)));
    }

    MeshRenderer Add(string name, float x = 0, float z = 0, float size = 1, Material? material = null)
    {
        var renderer = new WorldObject(name).AddComponent<MeshRenderer>();
        renderer.Transform.Position = new Vector3(x, 0, z);
        renderer.Mesh = cube;
        renderer.Transform.LocalScale = new Vector3(size);
        renderer.SharedMaterial = material.OrNull() ?? solid;
        return renderer;
    }

    List<string> Drawn()
    {
        Engine.Step();
        return Enumerable.Range(0, camera.Queue.Count).Select(i => camera.Queue[i].Renderer.Name).ToList();
    }

    sealed class Watcher : SceneBehaviour
    {
        public static readonly List<string> Heard = [];

        protected internal override void OnCreated() => Heard.Clear();

        protected internal override void OnWillDraw() => Heard.Add($"{Name} from {Camera.Current!.Name}");
    }
}
