namespace OrrinEngine.Tests;

public class RayTests
{
    public RayTests() => Engine.Reset();

    [Theory]
    [InlineData(float.NaN)]
    [InlineData(float.PositiveInfinity)]
    public void AColliderThatIsNowhereLeavesTheOthersAlone(float nowhere)
    {
        for (var i = 1; i <= 20; i++) Box($"house {i}", new Vector3(0, 0, 10 * i), "Building");
        var lost = Box("lost", Vector3.One * 50, "Default");
        lost.WorldObject.AddComponent<Rigidbody>();
        lost.Swept = true;
        lost.Transform.Position = new Vector3(nowhere);
        Engine.StepFor(0.1);
        Assert.Equal(20, Physics.RaycastAll(Vector3.Zero, Vector3.UnitZ).Length);
        Assert.False(Physics.Raycast(lost.Transform.Position, lost.Transform.Position));

        lost.Transform.Position = new Vector3(0, 0, 5);
        Engine.StepFor(0.1);
        Assert.Equal(21, Physics.RaycastAll(Vector3.Zero, Vector3.UnitZ).Length);
    }

    [Fact]
    public void RaysFindTheNearestThatTheyAskFor()
    {
        Box("far", new Vector3(0, 0, 30), "Building");
        Box("trigger", new Vector3(0, 0, 20), "Building").IsTrigger = true;
        Box("water", new Vector3(0, 0, 10), "Water");
        Box("around", Vector3.Zero, "Building");

        Assert.True(Physics.Raycast(Vector3.Zero, Vector3.UnitZ * 5, out var hit));
        Assert.Equal(("water", 9f, -Vector3.UnitZ), (hit.Collider.Name, hit.Distance, hit.Normal));
        Assert.False(Physics.Raycast(Vector3.Zero, Vector3.UnitZ, 8.9f));

        var building = Layers.Mask("Building");
        Assert.True(Physics.Linecast(Vector3.Zero, new Vector3(0, 0, 100), out hit, building));
        Assert.Equal("trigger", hit.Collider.Name);
        Physics.Raycast(Vector3.Zero, Vector3.UnitZ, out hit, layers: building, triggers: false);
        Assert.Equal("far", hit.Collider.Name);

        Assert.Equal(["water", "trigger", "far"], Physics.RaycastAll(Vector3.Zero, Vector3.UnitZ).Select(h => h.Collider.Name));
        var buffer = new RayHit[2];
        Assert.Equal(2, Physics.Raycast(new Vector3(0, 0, 100), -Vector3.UnitZ, buffer));
        Assert.Equal(["far", "trigger"], buffer.Select(h => h.Collider.Name));
    }

    [Fact]
    public void ShapesFollowTheirObjectsAtOnce()
    {
        var parent = new WorldObject("parent").Transform;
        var box = Box("box", new Vector3(0, 0, 10), "Default", parent);
        parent.Position = new Vector3(100, 0, 0);
        Assert.False(Physics.Raycast(Vector3.Zero, Vector3.UnitZ));
        Assert.True(Physics.Raycast(new Vector3(100, 0, 0), Vector3.UnitZ));

        box.Transform.LocalScale = new Vector3(1, 1, 5);
        Physics.Raycast(new Vector3(100, 0, 0), Vector3.UnitZ, out var hit);
        Assert.Equal(5, hit.Distance);

        box.Enabled = false;
        Assert.False(Physics.Raycast(new Vector3(100, 0, 0), Vector3.UnitZ));
        box.Enabled = true;
        parent.WorldObject.SetActive(false);
        Assert.False(Physics.Raycast(new Vector3(100, 0, 0), Vector3.UnitZ));
    }

    [Fact]
    public void PointsAndOverlapsKnowRoundFromSquare()
    {
        var sphere = new WorldObject("sphere").AddComponent<SphereCollider>();
        sphere.Radius = 2;
        var capsule = new WorldObject("capsule").AddComponent<CapsuleCollider>();
        capsule.Axis = Axis.Z;
        capsule.Height = 10;
        capsule.Radius = 1;
        capsule.Center = new Vector3(20, 0, 0);

        Assert.Equal([], At(new Vector3(1.5f, 1.5f, 0)));
        Assert.Equal(["sphere"], At(new Vector3(1.4f, 1.4f, 0)));
        Assert.Equal(["capsule"], At(new Vector3(20, 0, 4.9f)));
        Assert.Equal([], At(new Vector3(20.9f, 0, 4.9f)));

        var found = new List<Collider>();
        Physics.OverlapBox(new Vector3(10, 0, 0), new Vector3(18.1f, 1, 1), Quaternion.Identity, found);
        Assert.Equal(["capsule", "sphere"], found.Select(c => c.Name).Order());

        static IEnumerable<string> At(Vector3 point)
        {
            var found = new List<Collider>();
            Physics.OverlapPoint(point, found);
            return found.Select(c => c.Name);
        }
    }

    [Fact]
    public void GroundIsHitFromAboveAndBelowAtItsHeight()
    {
        const int size = 65;
        var heights = new float[size * size];
        for (var i = 0; i < heights.Length; i++) heights[i] = 20 * MathF.Sin(i % size * 0.3f) * MathF.Cos(i / size * 0.2f);
        var field = new WorldObject("field").AddComponent<HeightField>();
        field.Transform.Position = new Vector3(-300, 5, -300);
        field.SetHeights(heights, size, 10);

        // The same ground as a mesh must answer alike, from anywhere.
        var mesh = new WorldObject("mesh").AddComponent<MeshCollider>();
        mesh.Transform.Position = field.Transform.Position;
        var vertices = heights.Select((height, i) => new Vector3(i % size * 10, height, i / size * 10)).ToArray();
        var indices = new List<int>();
        for (var i = 0; i < size * (size - 1); i++)
            if (i % size < size - 1)
                indices.AddRange([i, i + size, i + 1, i + 1, i + size, i + size + 1]);

        mesh.Mesh = new Mesh { Positions = vertices, Triangles = indices.ToArray() };

        for (var i = 0; i < 2000; i++)
        {
            var from = Rng.InSphere * 280;
            var ray = new Ray(from, Rng.Direction);
            var isHit = field.Raycast(ray, out var hit);
            Assert.Equal(mesh.Raycast(ray, out var other), isHit);
            Assert.Equal(other.Distance, hit.Distance, 0.01f);
            if (isHit) Assert.Equal(hit.Point.Y, field.HeightAt(hit.Point)!.Value, 0.02f);
        }
    }

    [Fact]
    public void MapAreasHoldPointsButNotTheirHoles()
    {
        var area = new WorldObject("area").AddComponent<PolygonCollider>();
        area.Outlines = [[new(0, 0), new(10, 0), new(10, 10), new(0, 10)], [new(4, 4), new(6, 4), new(6, 6), new(4, 6)]];
        area.Transform.Position = new Vector3(100, 0, 8000);

        var found = new List<PolygonCollider>();
        Physics.OverlapPoint(new Vector2(105, 5), found);
        Physics.OverlapPoint(new Vector2(5, 2), found);
        Assert.Empty(found);
        Physics.OverlapPoint(new Vector2(105, 2), found);
        Assert.Equal([area], found);
    }

    static BoxCollider Box(string name, Vector3 position, string layer, Transform? parent = null)
    {
        var target = new WorldObject(name, parent) { Layer = Layers.IndexOf(layer) };
        target.Transform.Position = position;
        var box = target.AddComponent<BoxCollider>();
        box.Size = new Vector3(2);
        return box;
    }
}
