namespace Zarn;

/// <summary>Creates arrows that curve above the map. They are strips with the texture of an arrow, whose head keeps its length.</summary>
public class BezierArrowFactory : MonoSingletonAC<BezierArrowFactory>
{
    // The picture, in pixels; 100 are a metre.
    public const float spriteWidth = 91, spriteHeight = 187, spriteTop = 57;
    const float PixelsPerMetre = 100, Head = spriteTop / PixelsPerMetre;

    /// <summary>The arrow's sprite. Only scripts use it; they also set the arrows' material.</summary>
    [Stored] public Sprite? arrowSprite;

    public Bezier bezier = new();

    /// <summary>Start and end of the last straight arrow.</summary>
    public Vector3 startPos, endPos;

    /// <summary>Number of segments of a curved arrow.</summary>
    [Stored] public int smoothIdx = 25;

    /// <summary>Length of the tip that repeats the texture's last row.</summary>
    [Stored] public float topOffset = 0.1f;

    /// <summary>Length of the whole texture.</summary>
    public float length = 1;

    /// <summary>Half of an arrow's width.</summary>
    public float width = 1;

    /// <summary>Creates an arrow on the map. It points along the y axis of its rotation.</summary>
    public MeshRenderer Generate(string name, float scale, float atkLen, float x, float y, float z, float qx, float qy, float qz, float qw)
    {
        var arrow = new WorldObject(name, Transform).AddComponent<MeshRenderer>();
        arrow.Transform.LocalScale = new Vector3(scale);
        arrow.SortingOrder = LunoEnvManager.Inst.Env.Get<int>("MapUISortLayer.Arrow");
        return Generate(arrow, atkLen, x, y, z, qx, qy, qz, qw);
    }

    /// <summary>Updates an existing arrow.</summary>
    public MeshRenderer Generate(MeshRenderer filter, float atkLen, float x, float y, float z, float qx, float qy, float qz, float qw)
    {
        GenerateArrow(filter, new Vector3(x, y, z), new Quaternion(qx, qy, qz, qw), atkLen);
        return filter;
    }

    /// <inheritdoc cref="Generate(MeshRenderer, float, float, float, float, float, float, float, float)"/>
    public void GenerateArrow(MeshRenderer filter, Vector3 pos, Quaternion quat, float atkLen)
    {
        (startPos, endPos) = (new Vector3(0, -atkLen / 2, 0), new Vector3(0, atkLen / 2, 0));
        GenerateArrow(filter, startPos, endPos, -1, 0);
        filter.Transform.Rotation = quat;
        filter.Transform.LocalPosition = pos with { Z = 0 };
    }

    /// <summary>Shapes an arrow as a curve between two points.</summary>
    /// <param name="height">How far both handles of the curve are moved along z.</param>
    /// <param name="zoom">How far both handles of the curve are moved along x.</param>
    public void GenerateArrow(MeshRenderer filter, Vector3 startPos, Vector3 endPos, float height, float zoom)
    {
        (length, width) = (spriteHeight / PixelsPerMetre, spriteWidth / PixelsPerMetre / 2);
        var handle = new Vector3(zoom, 0, height);
        bezier.Set(startPos, handle, handle, endPos);
        var side = Vector3.Transform(Vector3.UnitX, Mathx.FromTo(Vector3.UnitZ, endPos - startPos)) * width;

        var rows = smoothIdx + 3; // two more than the curve has points: where the head begins, and where the last row does
        var positions = new Vector3[2 * rows];
        var uvs = new Vector2[2 * rows];
        var triangles = new int[6 * (rows - 1)];
        var neck = FindFromEnd(topOffset + Head, out var total);
        var tip = FindFromEnd(topOffset, out _);
        var bodyShare = (length - Head) / length;
        var last = Sample(0);
        var run = 0f;
        var neckRun = 0f;
        var inserted = 0;
        for (var sample = 0; sample <= smoothIdx;)
        {
            var next = Sample(sample);
            var cut = inserted switch { 0 => neck, 1 => tip, _ => (Index: -1, Way: 0) };
            var isInserted = cut.Index == sample;
            var point = isInserted ? Sample(sample - 1) + cut.Way * Mathx.Normalize(next - last) : next;
            run += Vector3.Distance(last, point);
            if (isInserted && inserted == 0) neckRun = run;
            var v = inserted switch
            {
                0 => bodyShare * run / (total - topOffset - Head),
                1 => bodyShare + (run - neckRun) / length,
                _ => 1,
            };

            var row = sample + inserted;
            (positions[row], positions[row + rows]) = (point + side, point - side);
            (uvs[row], uvs[row + rows]) = (new Vector2(1, v), new Vector2(0, v));
            if (row > 0) ((ReadOnlySpan<int>)[row, row - 1, row - 1 + rows, row, row - 1 + rows, row + rows]).CopyTo(triangles.AsSpan(6 * (row - 1)));
            if (isInserted) inserted++;
            else sample++;
            last = point;
        }

        var mesh = filter.Mesh.Exists() ? filter.Mesh : filter.Mesh = new Mesh();
        mesh.Clear();
        mesh.Positions = positions;
        mesh.Triangles = triangles;
        mesh.Uvs = uvs;
        mesh.ComputeNormals();
        mesh.ComputeTangents();
    }

    /// <summary>Does nothing. Scripts can replace it.</summary>
    [PublicApi]
    public void GenArr() { }

    /// <inheritdoc cref="GenArr"/>
    protected override void Construct() { }

    /// <inheritdoc cref="GenArr"/>
    protected override void Release() { }

    Vector3 Sample(int index) => bezier.GetPointAtTime(Mathx.Clamp01((float)index / smoothIdx));

    /// <summary>The point at a distance from the curve's end: the sample after it, and how far it is from the one before.</summary>
    (int Index, float Way) FindFromEnd(float distance, out float total)
    {
        var found = (-1, 0f);
        total = 0;
        for (var i = smoothIdx; i > 0; i--)
        {
            var next = total + Vector3.Distance(Sample(i), Sample(i - 1));
            if (total <= distance && distance < next) found = (i, next - distance);
            total = next;
        }

        return found;
    }
}
