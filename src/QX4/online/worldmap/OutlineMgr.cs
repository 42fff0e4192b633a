using WorldMap;

namespace Zarn;

/// <summary>Draws the borders between territories with one line each. The map's script sets widths and colours.</summary>
public class OutlineMgr : MonoSingleton<OutlineMgr>
{
    const int LineOrder = 26;

    public static readonly PropertyId _dottedShader = "_MainTex";

    static readonly AnimationCurve evenWidth = AnimationCurve.Linear(0, 1, 1, 1);

    [Stored] public Color dashedEdgeColor;
    [Stored] public Color otherEdgeColor;
    [Stored] public Color ownEdgeColor;
    [Stored] public Material? dashEdgeMat;
    [Stored] public Material? defaultMat;
    [Stored] public EdgeDataAsset? Asset;

    public Dictionary<string, int> edgeInfo = [];

    /// <summary>The lines by name, filled by <see cref="InitOutLine"/>.</summary>
    public Dictionary<string, LineRenderer> lineDic = new(360);

    public List<string> _adjacent = [];

    /// <summary>Line widths by line level.</summary>
    [Stored] public float[] lineWidth = [1.5f, 2, 3, 0, 0];

    /// <summary>Texture scale of dotted lines by line level.</summary>
    [Stored] public Vector2[] dottedScale = [new(0.004f, 0.01f), new(0.003f, 0.01f), new(0.0025f, 0.01f)];

    /// <summary>Territories for testing the outlines.</summary>
    [Stored] public int[] ownTestTerritory = [];

    /// <inheritdoc cref="ownTestTerritory"/>
    [Stored] public int[] otherTestTerritory = [];

    int curLineLev = 2;

    [PublicApi]
    public int CurLineLev { get => curLineLev; private set => curLineLev = value; }

    /// <summary>Creates the lines with their common material.</summary>
    public void GeneralOutline()
    {
        if (Asset.Exists() && Asset.pointsIndex is { } borders)
            foreach (var (name, places) in borders)
            {
                var line = new WorldObject(name).AddComponent<LineRenderer>();
                line.Transform.SetParent(Transform, keepWorld: false);
                line.TileLength = 1;
                line.Points = [.. places.Select(place => Asset.points[place])];
            }

        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.Child(i).WorldObject.GetComponent<LineRenderer>().OrNull() is { } line)
            {
                line.SharedMaterial = defaultMat;
                line.StartColor = line.EndColor = otherEdgeColor;
                line.InWorld = false;
                line.WidthOverLength = evenWidth;
                line.SortingOrder = LineOrder;
            }
    }

    /// <summary>Registers the lines by their names.</summary>
    public void InitOutLine()
    {
        lineDic.Clear();
        foreach (var line in WorldObject.GetComponentsInChildren<LineRenderer>()) lineDic[line.WorldObject.Name] = line;
    }

    /// <summary>True if a territory borders on any of the others.</summary>
    [PublicApi]
    public bool HaveNeighbour(int regionId, List<int> regions)
    {
        foreach (var other in regions)
            if (lineDic.ContainsKey(FormattableString.Invariant($"{Math.Min(other, regionId)}{Math.Max(other, regionId)}_0")))
                return true;

        return false;
    }

    [PublicApi]
    public void CleanAllChild()
    {
        while (Transform.ChildCount > 0) Engine.DestroyNow(Transform.Child(0).WorldObject);
    }

    /// <summary>Does nothing. Scripts can replace it.</summary>
    protected override void Construct() { }

    /// <inheritdoc cref="Construct"/>
    protected override void Release() { }
}
