namespace Zarn;

/// <summary>Sorts a map's buildings into square cells, and hides low ones in distant cells.</summary>
public class GroupingScene : SceneBehaviour
{
    /// <summary>The parents of the buildings.</summary>
    [Stored] public WorldObject[] Parents = [];

    /// <summary>The map's size along x and z in metres, centred on the world's origin.</summary>
    [Stored] public Vector2 MapSize = new(50_000);

    [Stored] public int CellNumOfX = 10;
    [Stored] public int CellNumOfY = 10;

    /// <summary>The cells, created from <see cref="Parents"/> if the scene contains none.</summary>
    [Stored] public List<BuildingGroup> BuildingGroups = [];

    /// <summary>The ends of the distance bands in ascending order.</summary>
    [Stored] public DistanceAndColor[] DistanceByColor = [];

    readonly CullingGroup group = new();

    public Transform? ReferencePoint
    {
        get => group.ReferencePoint;
        private set => group.ReferencePoint = value;
    }

    /// <summary>The cell at a position. Positions outside the map belong to the nearest cell.</summary>
    public Vector2Int GetCellCoord(Vector3 position, Vector2 mapSize) => new(
        Math.Clamp((int)((position.X + mapSize.X / 2) / (mapSize.X / CellNumOfX)), 0, CellNumOfX - 1),
        Math.Clamp((int)((position.Z + mapSize.Y / 2) / (mapSize.Y / CellNumOfY)), 0, CellNumOfY - 1));

    public int GetCellIndex(Vector3 position, Vector2 mapSize)
    {
        var cell = GetCellCoord(position, mapSize);
        return cell.X + CellNumOfX * cell.Y;
    }

    /// <summary>Moves the buildings of each cell below a common object.</summary>
    public void Grouping()
    {
        BuildingGroups.Clear();
        var buildings = Parents.SelectMany(ChildrenOf).ToArray();
        foreach (var cell in buildings.GroupBy(building => GetCellIndex(building.Transform.Position, MapSize)))
        {
            var group = new WorldObject($"{cell.Key}", Transform).AddComponent<BuildingGroup>();
            foreach (var building in cell)
            {
                if (!building.GetComponent<BoxCollider>().Exists()) building.AddComponent<BoxCollider>();
                building.Layer = LayerMgr.Layer_Building;
                building.Transform.SetParent(group.Transform, keepWorld: true);
            }

            group.SetUp();
            BuildingGroups.Add(group);
        }
    }

    public static WorldObject[] ChildrenOf(WorldObject parent) =>
        [.. Enumerable.Range(0, parent.Transform.ChildCount).Select(i => parent.Transform.Child(i).WorldObject)];

    public void SetDistanceReferencePoint()
    {
        if (CameraManager.Exist && CameraManager.Inst.CurrentCamera.OrNull() is { } camera) (group.Camera, ReferencePoint) = (camera, camera.Transform);
    }

    protected override void OnCreated()
    {
        if (BuildingGroups.Count == 0) Grouping();
        group.Spheres = [.. BuildingGroups.Select(group => group.BoundingSphere)];
        group.Distances = [.. DistanceByColor.Select(band => band.distance)];
        group.StateChanged += OnStateChanged;
        Messenger.AddListener("MSG_SwitchCamera", SetDistanceReferencePoint);
    }

    protected override void OnUpdate() => group.Step();

    protected override void OnDestroyed() => Messenger.RemoveListener("MSG_SwitchCamera", SetDistanceReferencePoint);

    void OnStateChanged(CullingChange change) =>
        BuildingGroups[change.Index].SetDistanceBandIndex(change.PreviousBand, change.Band, change.IsVisible);
}
