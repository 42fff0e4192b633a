/*
 * Checks the calculations behind the map: where segments meet, what a region encloses, which
 * territories are neighbours, how assets are written as Lua text and how the arrow mesh is shaped.
 * Each test builds its own small input and compares it with results that can be worked out by
 * hand. Some create world objects, so the engine is reset before and after each test.
 */
using WorldMap;
using Zarn;

namespace QX4.Tests.Online;

public sealed class MapGeometryTests : IDisposable
{
    public MapGeometryTests() => Engine.Reset();

    public void Dispose() => Engine.Reset();

    /// <summary>
    /// Each text holds the x and y of both ends, and null means that the segments do not meet. On a
    /// shared line, nearest means nearest to the start of the first segment: coming from 4 4, the
    /// stretch between 1 1 and 3 3 is met at 3 3.
    /// </summary>
    [Theory]
    [InlineData("0 0 4 4", "0 4 4 0", "2 2")]
    [InlineData("0 0 4 0", "4 0 4 4", "4 0")] // they share an end
    [InlineData("0 0 4 0", "1 0 6 0", "1 0")] // on one line: the nearest shared point
    [InlineData("0 0 4 0", "6 0 -1 0", "0 0")]
    [InlineData("4 4 0 0", "1 1 3 3", "3 3")]
    [InlineData("1 1 1 1", "0 0 4 4", "1 1")] // a point
    [InlineData("0 0 4 0", "0 1 4 1", null)]
    [InlineData("0 0 4 4", "3 0 4 1", null)]
    [InlineData("0 0 1 0", "2 0 3 0", null)]
    public void SegmentsMeetInAFinitePoint(string first, string second, string? expected)
    {
        var (a, b) = Ends(first);
        var (c, d) = Ends(second);
        var meet = MapAirLineCal.Intersection(a, b, c, d, out var place, out var distance);
        Assert.Equal(expected, meet ? $"{place.X} {place.Y}" : null);
        // The distance is measured from the start of the first segment and is 0 when there is no
        // meeting.
        Assert.Equal(meet ? Vector2.Distance(a, place) : 0, distance, 1e-5f);

        // The pattern "is var n" matches whatever it gets and only names the array, so the default
        // is never taken.
        static (Vector2, Vector2) Ends(string text) => text.Split(' ').Select(float.Parse).ToArray() is var n ? (new(n[0], n[1]), new(n[2], n[3])) : default;
    }

    [Fact]
    public void ARegionKnowsItsPlaceAndWhatItHolds()
    {
        var region = new Region();
        region.UpdatePointsAndRect([new(1, 2, 0), new(3, -1, 0)]);
        // x runs from 1 to 3 and y from -1 to 2, which gives a size of 2 by 3 and the centre (2,
        // 0.5).
        Assert.Equal((new Rect(1, -1, 2, 3), new Vector2(2, 0.5f)), (region.Rect2D, region.Center));
        region.UpdatePointsAndRect([new(0, 0, 0), new(1, 0, 0), new(1, 1, 0), new(0, 1, 0)]);
        // The second call has replaced the points. A point on the right edge, at x = 1, counts as
        // outside.
        Assert.Equal([true, false, false], new Vector2[] { new(0.5f, 0.5f), new(1, 0.5f), new(-0.1f, 0.5f) }.Select(region.Contains));
    }

    [Fact]
    public void TheAssetsBecomeLuaTables()
    {
        var country = new Country("12", "East") { Center = new(0.5f, 1), RegionsRect2D = new Rect(0, 0, 1, 2) };
        // The points are assigned without UpdatePointsAndRect, so Center and Rect2D stay zero and
        // are written that way.
        country.Regions.Add(new Region(country, 0) { Points = [.. Enumerable.Repeat(new Vector3(1.5f, 2, 0), 50)] });
        var text = new CountryDataAsset { Countries = [country] }.GetAllLuaStr();
        Assert.StartsWith("""
            	Countries = {
            {Name = "12",MainRegionIndex = 0,Continent = "East",RegionsRect2D = Rect.New(0,0,1,2),Center = Vector2.New(0.5,1),Regions = {Center = Vector2.New(0,0),Rect2D = Vector2.New(0,0,0,0),Points = {Vector3.New(1.5,2,0),
            """, text);
        Assert.EndsWith("Vector3.New(1.5,2,0),\nVector3.New(1.5,2,0),},},},}", text);

        Assert.Equal("\tpointsIndex = {\n[\"1213_0\"] = 1,}\n", new EdgeDataAsset { pointsIndex = new() { ["1213_0"] = [0, 1] } }.GetAllLuaStr());

        var points = new MountPointDataAssets { mpDatas = [new(12, MountPointType.ATTACK_SIGN, new(1, 2.5f), ["tgt", "13"])], warAreaMp = [new(1, 2)], warPeripheryAreaMp = [] };
        Assert.Equal("\tmpDatas = {\n{id = 12,pos = Vector2.New(1,2.5),mpTyp = 1,tag = {\"tgt\",\"13\",},},}, \n\twarAreaMp = {Vector2.New(1 , 2),}, \n\twarPeripheryAreaMp = {}", points.GetAllLuaStr());
        // For this type neither mpTyp nor tag is written, although tags are given; the attack sign
        // above has both.
        points.mpDatas = [new(12, MountPointType.REGION_MP, default, ["a", "b"])];
        Assert.StartsWith("\tmpDatas = {\n{id = 12,pos = Vector2.New(0,0),},}", points.GetAllLuaStr());
    }

    [Fact]
    public void AnAttackSignBelongsToOneNeighbour()
    {
        var data = new RegionData(12).Add(new(12, MountPointType.REGION_MP, default, null)).Add(new(12, MountPointType.ATTACK_SIGN, new(3, 4), ["tgt", "7"]));
        // The tag is compared as a whole, so the sign for 7 is not found for 70. Kinds that the
        // region lacks give null.
        Assert.Equal((new Vector2(3, 4), null, null), (data.GetAttackSignMP(7)!.orrin2DLocation, data.GetAttackSignMP(70), data.GetAirborneMP()));
        // A third entry beside the name and its value makes GetTags return null.
        Assert.Null(new MPData(1, MountPointType.CUSTOM, default, ["tgt", "7", "x"]).GetTags("tgt"));
    }

    [Fact]
    public void TerritoriesWithABorderAreNeighbours()
    {
        var outlines = new WorldObject("Borders").AddComponent<OutlineMgr>();
        // The key joins two territory ids, 12 and 345, and its list picks points by index, in that
        // order: 2 and then 0.
        outlines.Asset = new EdgeDataAsset { points = [new(0, 0, 0), new(1, 0, 0), new(1, 1, 0)], pointsIndex = new() { ["12345_0"] = [2, 0] } };
        outlines.GeneralOutline();
        // Drawing the outlines does not fill the neighbours; InitOutLine has to run first.
        Assert.False(outlines.HaveNeighbour(12, [345]));
        outlines.InitOutLine();
        // One neighbour in the list is enough, the relation holds in both directions, and an empty
        // list gives false.
        Assert.Equal([true, true, false, false], new[] { outlines.HaveNeighbour(12, [7, 345]), outlines.HaveNeighbour(345, [12]), outlines.HaveNeighbour(13, [345]), outlines.HaveNeighbour(12, []) });
        Assert.Equal([new Vector3(1, 1, 0), Vector3.Zero], outlines.lineDic["12345_0"].Points);
        outlines.CleanAllChild();
        Assert.Equal(0, outlines.Transform.ChildCount);
    }

    [Fact]
    public void AnArrowArchesTowardsTheCameraAndKeepsItsHead()
    {
        var arrow = new WorldObject("Arrow").AddComponent<MeshRenderer>();
        var factory = BezierArrowFactory.Inst;
        factory.Generate(arrow, 4, 10, 5, 99, 0, 0, 0, 1);
        var (mesh, rows) = (arrow.Mesh!, factory.smoothIdx + 3);
        // The counts fit a strip of 28 rows with 2 vertices each: 27 quads, 54 triangles, 162
        // indices.
        Assert.Equal((56, 162, new Vector3(10, 5, 0)), (mesh.VertexCount, mesh.Triangles.Length, arrow.Transform.LocalPosition));
        Assert.Equal((0f, 1f), (mesh.Uvs[0].Y, mesh.Uvs[rows - 1].Y));
        var course = mesh.Uvs.Take(rows).Select(uv => MathF.Round(uv.Y, 4)).ToList();
        // The texture must run from tail to tip without turning back. Rounding to four digits
        // keeps tiny float differences out of the comparison.
        Assert.Equal(course.Order(), course);
        Assert.Equal(-0.75f, mesh.Positions.Min(position => position.Z), 0.01f);
        // The row where the head begins is found by its texture coordinate, about 0.695. Without
        // such a row the index is -1 and the next line throws.
        var neck = Array.FindIndex(mesh.Uvs, uv => MathF.Abs(uv.Y - 1.3f / 1.87f) < 1e-4f);
        Assert.InRange(Vector3.Distance(mesh.Positions[neck], mesh.Positions[rows - 1]), 0.6f, 0.671f); // head and last row, a little less straight than along the curve
    }
}
