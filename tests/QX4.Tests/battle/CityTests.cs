/*
 * Checks the city map and the parts that make it affordable to draw and alive to look at. One test
 * loads the whole scene and probes its land, elevator and building groups. The others build small
 * scenes by hand for the distance bands of buildings, the visible cells of houses, the elevator's
 * fires and cabins, and the cutting of a submesh. Where a component works per frame, the state is
 * set first and the engine stepped before the result is read.
 */
using Zarn;

namespace QX4.Tests.Battle;

/// <summary>The city that campaigns are fought over, its buildings and its space elevator.</summary>
public class CityTests : UnitFixture
{
    [Theory]
    [InlineData(TerrainName.Dubai, 3)]
    [InlineData(TerrainName.Dubai1, 0)]
    public void TheCityHasWhatItsBattlesNeed(TerrainName terrain, int cabins)
    {
        BattleContext.TerrainName = terrain;
        Scenes.Load("scene_Dubai", SceneMode.Additive);
        // The scene is added to the running one, and its components get a few frames before
        // anything is looked up.
        Engine.StepFor(0.1);

        var land = Landscape.Current!.Shape.Land;
        // Three points along x at the same z have to lie within 0.2 of height 9, which shows that
        // the strip is level and not just right at one end.
        foreach (var x in (float[])[5080, 6765, 8450]) Assert.Equal(9, land.HeightAt(x, 2060), 0.2f); // the runway
        Assert.True(land.HeightAt(-10_798, -5015) < -20, "a carrier anchors at the air base");

        var elevator = FacilityRefMgr.Inst.FindFacility(100)!.obj;
        // The ray starts 3000 to the side and 2000 up and runs 4000 along x, so it ends 1000
        // beyond the elevator's axis. It hits only if a collider reaches that height, and the next
        // check wants that collider on the elevator's own object, not on a child.
        Assert.True(Physics.Raycast(new Ray(elevator.Transform.Position + new Vector3(-3000, 2000, 0), Vector3.UnitX), out var hit, 4000));
        Assert.Equal(elevator, hit.Collider.WorldObject);
        Assert.Equal(cabins, elevator.GetComponentsInChildren<MeshRenderer>().Count(part => part.WorldObject.Name.StartsWith("Cabin")));

        var buildings = WorldObject.FindComponent<DubaiQualityController>()!.building!;
        var groups = buildings.GetComponent<GroupingScene>()!.BuildingGroups;
        Assert.True(groups.Sum(group => group.Transform.ChildCount) > 300);
        // One group with low buildings in all three lists is enough; the others may have empty
        // lists.
        Assert.Contains(groups, group => group.LowBuildings_100.Length > 0 && group.LowBuildings_150.Length > 0 && group.LowBuildings_200.Length > 0);
    }

    [Fact]
    public void LowBuildingsAreLeftOutFromAfarAndComeBackWithTheNextLook()
    {
        var group = new WorldObject("Group").AddComponent<BuildingGroup>();
        foreach (var height in (float[])[2, 90, 140, 190, 300])
        {
            // The height is given by the box alone. Its centre lies at half the height, so the
            // foot stands at 0 and the top at the height that names the object.
            var building = new WorldObject($"{height}", group.Transform).AddComponent<BoxCollider>();
            (building.Size, building.Center) = (new Vector3(20, height, 20), Vector3.UnitY * (height / 2));
        }

        group.SetUp();
        // The building of height 2 is kept apart from the low ones, which is why it stays in every
        // row below.
        Assert.Equal(["2"], group.SurfaceBuildings.Select(building => building.Name));
        // Band 2 hides 90 and 140, band 1 hides only 90, band 0 hides nothing. The third row asks
        // for band 0 while the group is out of sight: nothing changes until the fourth row asks
        // again with the group visible.
        foreach (var (band, isVisible, shown) in ((int, bool, string)[])
            [(2, true, "2 190 300"), (1, true, "2 140 190 300"), (0, false, "2 140 190 300"), (0, true, "2 90 140 190 300")])
        {
            group.SetDistanceBandIndex(0, band, isVisible);
            Assert.Equal(shown, string.Join(' ', GroupingScene.ChildrenOf(group.WorldObject).Where(building => building.ActiveSelf).Select(building => building.Name)));
        }
    }

    [Fact]
    public void ACellOfHousesIsDrawnInTheDetailOfItsDistanceAndOnlyInSight()
    {
        var camera = new WorldObject("Camera").AddComponent<Camera>();
        (camera.Far, camera.Transform.Position) = (20_000, new Vector3(10, 100, 10));
        var houses = new WorldObject("Houses").AddComponent<DrawMassBuilding>();
        houses.MapSize = new Vector2(6400); // cells of 100 m, the eye above 32, 32
        houses.Dispatch(camera, 0);
        // An id is column + 64 * row, with the map centred on the origin. Row 40 covers z from 800
        // to 900, ahead of a camera that looks along +z; row 20 covers -1200 to -1100.
        Assert.True(houses.IsVisible(32 + 64 * 40));
        Assert.False(houses.IsVisible(32 + 64 * 20)); // behind

        var cells = new NodeInfo[4096];
        var frustum = new Frustum(camera.WorldToCamera * camera.Projection);
        var count = VisibleCells.Find(64, houses.MapSize, frustum, camera.Transform.Position, 800, 2400, cells);
        // Rows 36, 45 and 60 begin 400, 1300 and 2800 m ahead. With limits of 800 and 2400 they
        // fall into details 0, 1 and 2.
        Assert.Equal([0, 1, 2], ((int[])[36, 45, 60]).Select(row => cells.First(cell => cell.NodeId == 32 + 64 * row).Lod));
        // A caller has to cap the result at the length of its span before reading the cells.
        Assert.Equal(count, VisibleCells.Find(64, houses.MapSize, frustum, camera.Transform.Position, 800, 2400, cells.AsSpan(0, 10))); // what does not fit counts too
    }

    [Fact]
    public void TheHudsPictureHasHousesWhereverThePlayerLooks()
    {
        var player = new WorldObject("Camera").AddComponent<Camera>();
        player.Transform.Position = new Vector3(10, 100, 10);
        var houses = new WorldObject("Houses").AddComponent<DrawMassBuilding>();
        houses.MapSize = new Vector2(6400);
        houses.Map = new MaterialMeshMap();
        houses.CurrentCamera = player;
        var film = Engine.Instantiate(Loader.PrefabLoader(nameof(HUDCameraManager))!).Transform;
        // The second camera shares the player's position but looks the opposite way, so a cell
        // seen behind the player can only come from it.
        film.SetPose(player.Transform.Position, Mathx.Euler(0, 180, 0));
        foreach (var isShown in (bool[])[false, true])
        {
            film.WorldObject.SetActive(isShown);
            Engine.Step();
            // What the player sees has to stay in both rounds: the second camera adds cells and
            // replaces none.
            Assert.True(houses.IsVisible(32 + 64 * 40));
            Assert.Equal(isShown, houses.IsVisible(32 + 64 * 20)); // behind the player
        }
    }

    [Fact]
    public void TheElevatorBurnsMoreTheLessIsLeftOfIt()
    {
        ProfileProxyCache.LocalSettings_SoundVolume = 1;
        var effect = Engine.Instantiate(Assets.Load<WorldObject>("map_prefab_SpaceElevator").Asset!).GetComponent<SpaceElevatorEffect>()!;
        effect.OnBuildUnit();
        effect.OnBuildUnit(); // a revival
        // The share is what is left. At 0.001 there are still four fires, and all seven burn only
        // at 0. The last row goes back up to 0.9 and wants every fire out again, so the count
        // follows the current share and not the worst one so far.
        foreach (var (share, fires) in ((float, int)[])[(1, 0), (0.8f, 1), (0.6f, 1), (0.5f, 3), (0.001f, 4), (0, 7), (0.9f, 0)])
        {
            effect.OnAttackUnit(share);
            Assert.Equal(fires, effect.WorldObject.GetComponentsInChildren<ParticleSystem>().Count(fire => fire.IsPlaying && fire.WorldObject.Name.StartsWith("Fire")));
            Assert.Equal(fires, effect.WorldObject.GetComponentsInChildren<AudioSource>().Count(sound => !sound.Mute));
        }
    }

    [Fact]
    public void ACabinRidesUpAndReturnsToWhereItStarted()
    {
        var tower = new WorldObject("Tower").Transform; // not at the height of the sea
        tower.Position = new Vector3(0, 50, 0);
        var cabin = new WorldObject("Cabin", tower).Transform;
        cabin.LocalPosition = new Vector3(0, 20, 0);
        var controller = tower.WorldObject.AddComponent<SpaceElevatorController>();
        controller.TweenParams.Add(new SpaceElevatorTweenParams { Target = cabin, Speed = 100, StartDelay = 1, RunTime = 4, TopStayTime = 1, DownStayTime = 1 });
        // The seconds add up. At 0.5 the cabin still waits; it climbs from 1 to 5, so 5.5 finds it
        // at the top; it descends from 6 to 10, so 10.5 finds it at its start of 20; at 16 it is
        // up again. The top is the local height Speed * RunTime = 400, not 20 + 400.
        foreach (var (seconds, height) in ((double, float)[])[(0.5, 20), (5, 400), (5, 20), (5.5, 400)])
        {
            Engine.StepFor(seconds);
            Assert.Equal(height, cabin.LocalPosition.Y, 0.5f);
        }
    }

    [Fact]
    public void APartOfAMeshKeepsOnlyItsOwnVerticesAndTheirWholeChannels()
    {
        var mesh = new Mesh
        {
            Name = "Tower",
            Positions = [new(9, 9, 9), new(0, 0, 0), new(0, 0, 1), new(1, 0, 0)],
            Uvs = [new(9, 9), new(0, 0), new(0, 1), new(1, 0)],
            Uvs2 = [new(1, 1)], // too short
            Triangles = [0, 1, 2],
        };
        // The two submeshes share vertices 1 and 2, while vertex 0 belongs to the first alone. The
        // part has to drop it and renumber 1, 2, 3 as 0, 1, 2.
        mesh.SetTriangles(1, [1, 2, 3]);

        var part = MeshUtilities.ExtractSubmesh(mesh, 1);
        Assert.Equal("Tower Submesh 1", part.Name);
        Assert.Equal(mesh.Positions[1..], part.Positions);
        Assert.Equal(mesh.Uvs[1..], part.Uvs);
        // One entry for four vertices cannot be picked by index, so the channel is left out as a
        // whole.
        Assert.Empty(part.Uvs2);
        Assert.Equal([0, 1, 2], part.Triangles);
        // The edges from the first corner run along z and x, and z cross x is +y, so the computed
        // normal points up.
        Assert.Equal(Vector3.UnitY, part.Normals[0]); // there were none
    }
}
