/*
 * Checks that the landscape's parts agree with each other: surface heights with the physics,
 * houses with their normals, a written shape with the one read back, and neighbouring chunks in
 * their detail. The first tests add a Landscape component to a reset engine and probe it with
 * rays. The others work directly on meshes, height maps or the detail control and need no
 * landscape in the scene.
 */
namespace OrrinEngine.Tests;

public class LandscapeTests
{
    public LandscapeTests() => Engine.Reset();

    /// <summary>Sea, beach, runway, town and a mountain side of the island that comes with the game.</summary>
    [Fact]
    public void WhatOneSeesIsWhatOneTouches()
    {
        var landscape = new WorldObject("Landscape").AddComponent<Landscape>();
        // Over the sea the ray must stop at the water and not at the ground below, so both layers
        // are asked.
        var layers = Layers.Mask("Terrain", "Water");
        foreach (var (x, z) in ((float, float)[])[(-3000, -5000), (-3300, -1500), (-4050, -1010), (-400, -2500), (560, 5150), (1234.5f, 3456.7f)])
        {
            Assert.True(Physics.Raycast(new Vector3(x, 3000, z), -Vector3.UnitY, out var hit, layers: layers));
            Assert.Equal(landscape.SurfaceAt(x, z), hit.Point.Y, 0.1f);
            // The Y part of the normal must be positive, so that even on steep slopes it points
            // out of the ground.
            Assert.InRange(Vector3.Dot(landscape.NormalAt(x, z), Vector3.UnitY), 0.1f, 1);
        }

        var tower = landscape.Shape.Houses.MaxBy(house => house.Size.Y);
        // The ray starts 300 above the foot of the tallest house and looks for buildings alone, so
        // it meets the roof, which lies at the foot's height plus the house's height.
        Assert.True(Physics.Raycast(tower.Position + new Vector3(0, 300, 0), -Vector3.UnitY, out var roof, layers: Layers.Mask("Building")));
        Assert.Equal(tower.Position.Y + tower.Size.Y, roof.Point.Y, 0.1f);

        var field = landscape.Settings.Airfield;
        // The middle line of the runway is sampled every 50 units, since a bump between its ends
        // would otherwise go unnoticed.
        for (var along = -field.RunwayLength / 2; along <= field.RunwayLength / 2; along += 50)
        {
            var place = field.ToWorld(along, 0);
            Assert.Equal(place.Y, landscape.SurfaceAt(place.X, place.Z), 0.05f);
        }
    }

    [Fact]
    public void TheAirfieldsBuildingsAreSolidAndKeepClearOfTheRunway()
    {
        var field = new WorldObject("Landscape").AddComponent<Landscape>().Settings.Airfield;
        var buildings = Layers.Mask("Building");
        // Differences of two field positions give the directions in the world, whichever way the
        // airfield is turned.
        var (ahead, left) = (field.ToWorld(1, 0) - field.ToWorld(0, 0), field.ToWorld(0, 1) - field.ToWorld(0, 0));

        foreach (var (along, height, way) in ((float, float, Vector3)[])[(0, 40, left), (-290, 5, left), (600, 5, -left)]) // tower, hall, shelter
            Assert.True(Physics.Raycast(field.ToWorld(along, 0) + Vector3.UnitY * height, way, out _, 200, buildings));

        // Rays run 2 above the ground along the field, from -1200 to 1200, in lanes 5 apart. The
        // strip is not symmetric: it reaches 100 to one side and 135 to the other.
        for (var aside = -100; aside <= 135; aside += 5)
            Assert.False(Physics.Raycast(field.ToWorld(-1200, aside) + Vector3.UnitY * 2, ahead, out _, 2400, buildings));
    }

    /// <summary>Otherwise the hangar and battles would load their landscapes late, and nobody would know why.</summary>
    [Theory]
    [InlineData("scene_Level2", "Island")]
    [InlineData("scene_Dubai", "Dubai")]
    [InlineData("scene_Level4", null)]
    public void TheLandscapeOfASceneIsKnownBeforeItLoads(string scene, string? map) => Assert.Equal(map, Landscape.MapOf(scene));

    /// <summary>A face that is wound the wrong way shows from inside only.</summary>
    [Fact]
    public void HousesShowTheirOutsides()
    {
        foreach (var house in (Mesh[])[HouseMeshes.Block(), HouseMeshes.Cottage()])
        {
            // The intended normals must be read before ComputeNormals puts those that follow from
            // the winding in their place. A face wound the wrong way would give a dot product near
            // -1.
            var meant = house.Normals;
            house.ComputeNormals();
            Assert.All(meant.Zip(house.Normals), pair => Assert.True(Vector3.Dot(pair.First, pair.Second) > 0.9f));
        }
    }

    /// <summary>With one chunk more in full detail it is too much, and without it there is room.</summary>
    [Fact]
    public void TheLandDoesNotTrembleAtTheLimitOfItsDetail()
    {
        var strain = new TerrainStrain();
        for (var frame = 0; frame < 600; frame++)
        {
            var before = strain.Value;
            // Plays a machine at its limit: too slow at 1.6 below a strain of 1.4, just over at
            // 1.03 up to 1.5, and with room at 0.83 above. A control that answers every small
            // excess would swing to and fro across 1.5.
            strain.Step(before < 1.4f ? 1.6f : before < 1.5f ? 1.03f : 0.83f);
            // The first 120 frames are for settling. After them the value may move by no more than
            // 0.004 a frame and must stay within 0.1 of 1.5.
            if (frame < 120) continue;
            Assert.Equal(before, strain.Value, 0.004f);
            Assert.Equal(1.5f, strain.Value, 0.1f);
        }
    }

    [Fact]
    public void AShapeComesBackAsItWasWritten()
    {
        var land = new HeightMap(8, 20);
        // The heights run in a sawtooth from -60 to below 1440, so that ground below sea level is
        // covered too.
        for (var i = 0; i < land.Heights.Length; i++) land.Heights[i] = i * 31.7f % 1500 - 60;
        var house = new House(new Vector3(10, 5, -7), 33, new Vector3(12, 6, 9), HasFlatRoof: true, new Vector3(0.5f, 0.4f, 0.3f));
        var cloud = new Cloud(new Vector3(500, 1600, -900), 800, 2);
        using var file = new MemoryStream();
        new LandscapeShape(land, [house], [new Tree(new Vector3(30, 0, -41), 13.5f)], [cloud]).Write(file);

        var read = LandscapeShape.Read(new MemoryStream(file.ToArray()));
        // Heights come back rounded, hence the tolerance; house and cloud below must match
        // exactly.
        Assert.All(land.Heights.Zip(read.Land.Heights), pair => Assert.Equal(pair.First, pair.Second, 0.021f));
        Assert.Equal((house, cloud), (read.Houses.Single(), read.Clouds.Single()));
        var tree = read.Trees.Single();
        Assert.Equal(13.5f, tree.Height, 0.06f);
        // The tree was written with a Y of 0 but comes back standing on the land, at the height
        // the read map has there.
        Assert.Equal(new Vector3(30, read.Land.HeightAt(30, -41), -41), tree.Position, (a, b) => Vector3.Distance(a, b) < 0.1f);
    }

    /// <summary>Chunks are only made to fit neighbours that are one level coarser: a larger step would tear the land open.</summary>
    [Fact]
    public void DetailNeverJumpsByTwoLevels()
    {
        const int chunksAlongSide = 8;
        var land = new HeightMap(chunksAlongSide * TerrainMesh.ChunkCells, 20);
        for (var i = 0; i < land.Heights.Length; i++)
            land.Heights[i] = i % land.Side > land.Side / 2 ? 500 + 400 * MathF.Sin(i % land.Side) * MathF.Cos(i / land.Side) : 20; // rough beside flat
        var chunks = new TerrainMesh(land).Chunks;
        var detail = new TerrainDetail(chunksAlongSide);
        // The eye goes from the middle to a corner, close to the land and far above it. The same
        // detail object is used throughout, so the rule must also hold after a leap from one place
        // to the next.
        foreach (var eye in (Vector3[])[new(0, 100, 0), new(-5000, 30, -5000), new(4000, 900, 100), new(0, 20000, 0)])
        {
            detail.Choose(chunks, eye, 0.005f);
            // Both loops stop one short of the side, so that the neighbour at + 1 exists.
            for (var row = 0; row < chunksAlongSide - 1; row++)
                for (var column = 0; column < chunksAlongSide - 1; column++)
                {
                    var level = detail.LevelOf(column, row);
                    Assert.InRange(detail.LevelOf(column + 1, row) - level, -1, 1);
                    Assert.InRange(detail.LevelOf(column, row + 1) - level, -1, 1);
                }
        }
    }
}
