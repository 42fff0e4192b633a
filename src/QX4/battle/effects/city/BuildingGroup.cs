namespace Zarn;

/// <summary>The buildings in one cell of a map, sorted by height. Low ones are hidden at a distance.</summary>
public class BuildingGroup : SceneBehaviour
{
    const float SurfaceHeight = 5; // of a collider; lower things are roads and squares

    // By the height of their tops in metres; higher ones always stay.
    [Stored] public WorldObject[] LowBuildings_100 = [];
    [Stored] public WorldObject[] LowBuildings_150 = [];
    [Stored] public WorldObject[] LowBuildings_200 = [];

    /// <summary>Flat objects, which are always visible.</summary>
    [Stored] public WorldObject[] SurfaceBuildings = [];

    // The sphere around them.
    [Stored] public Vector3 Center;
    [Stored] public float Radius;

    bool hide100;
    bool hide150;
    bool hide200;

    public BoundingSphere BoundingSphere => new(Center, Radius);

    /// <summary>The last reported distance band.</summary>
    public int Lod { get; private set; }

    /// <summary>Sorts the children, each of which needs a box collider, and computes their bounding box.</summary>
    public void SetUp()
    {
        var bounds = Bounds.Empty;
        var below100 = new List<WorldObject>();
        var below150 = new List<WorldObject>();
        var below200 = new List<WorldObject>();
        var surface = new List<WorldObject>();
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.Child(i);
            var box = child.WorldObject.GetComponent<BoxCollider>()!;
            bounds.Add(box.Bounds);
            var top = child.Position.Y + box.Center.Y + box.Size.Y / 2;
            var list = box.Size.Y < SurfaceHeight ? surface : top switch { < 100 => below100, < 150 => below150, < 200 => below200, _ => null };
            list?.Add(child.WorldObject);
        }

        (Center, Radius) = (bounds.Center, bounds.Extents.Length());
        LowBuildings_100 = [.. below100];
        LowBuildings_150 = [.. below150];
        LowBuildings_200 = [.. below200];
        SurfaceBuildings = [.. surface];
    }

    /// <summary>
    /// Shows the buildings that are visible at a distance. While the group is out of sight, nothing changes; it is notified again when it becomes
    /// visible.
    /// </summary>
    public void SetDistanceBandIndex(int preLoad, int lod, bool visible)
    {
        Lod = lod;
        if (!visible) return;
        ToggleHide100(lod > 0);
        ToggleHide150(lod > 1);
    }

    public void ToggleHide100(bool hide) => Toggle(LowBuildings_100, ref hide100, hide);

    public void ToggleHide150(bool hide) => Toggle(LowBuildings_150, ref hide150, hide);

    [PublicApi]
    public void ToggleHide200(bool hide) => Toggle(LowBuildings_200, ref hide200, hide);

    static void Toggle(WorldObject[] buildings, ref bool isHidden, bool hide)
    {
        if (isHidden == hide) return;
        isHidden = hide;
        foreach (var building in buildings) building.SetActive(!hide);
    }
}
