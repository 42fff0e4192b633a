namespace OrrinEngine;

/// <summary>Puts painted, flat faces together into one mesh. Outlines go clockwise, as seen from the end that is built towards.</summary>
sealed class Masonry
{
    readonly List<Vector3> positions = [];
    readonly List<Vector3> normals = [];
    readonly List<Vector2> uvs = [];
    readonly List<Color32> colors = [];
    readonly List<int> triangles = [];

    /// <summary>Where the next faces go.</summary>
    public Matrix4x4 Pose { get; set; } = Matrix4x4.Identity;

    /// <summary>Metres that must be seen of the next faces, or they lie down: thin things would flicker from afar.</summary>
    public float Girth { get; set; }

    /// <summary>A level outline around the y axis.</summary>
    public static Vector3[] Ring(int corners, float height, float radius) => [.. Enumerable.Range(0, corners).Select(i =>
    {
        var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / corners);
        return new Vector3(sin * radius, height, cos * radius);
    })];

    public void Face(Paint paint, params ReadOnlySpan<Vector3> corners)
    {
        var normal = Vector3.Normalize(Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]));
        var level = MathF.Abs(normal.Z) > MathF.Abs(normal.X) ? Vector3.UnitX : Vector3.UnitZ;
        for (var i = 2; i < corners.Length; i++) triangles.AddRange([positions.Count, positions.Count + i - 1, positions.Count + i]);
        foreach (var corner in corners)
        {
            positions.Add(Vector3.Transform(corner, Pose));
            normals.Add(Vector3.TransformNormal(normal, Pose));
            uvs.Add(new Vector2(Vector3.Dot(corner, level) / paint.RibsEvery, Girth));
            colors.Add(new Color32((byte)(paint.Rgb >> 16), (byte)(paint.Rgb >> 8), (byte)paint.Rgb, (byte)(paint.RibDepth * 255)));
        }
    }

    /// <summary>The faces between two outlines with equally many corners.</summary>
    public void Walls(Paint paint, Vector3[] from, Vector3[] to)
    {
        for (var i = 0; i < from.Length; i++)
        {
            var next = (i + 1) % from.Length;
            Face(paint, from[next], to[next], to[i], from[i]);
        }
    }

    /// <summary>An upright box between its lowest and its highest corner, without a floor.</summary>
    public void Box(Paint paint, Vector3 low, Vector3 high)
    {
        Walls(paint, At(low.Y), At(high.Y));
        Face(paint with { RibDepth = 0 }, At(high.Y));

        Vector3[] At(float y) => [new(low.X, y, low.Z), new(low.X, y, high.Z), new(high.X, y, high.Z), new(high.X, y, low.Z)];
    }

    /// <summary>A round body, step by step from its foot upwards.</summary>
    public void Turn(int corners, float footRadius, params ReadOnlySpan<(Paint Paint, float Height, float Radius)> steps)
    {
        var last = Ring(corners, 0, footRadius);
        foreach (var (paint, height, radius) in steps) Walls(paint, last, last = Ring(corners, height, radius));
        Face(steps[^1].Paint, last);
    }

    /// <summary>Ribs are counted in u, the girth is in v, and the ribs' depth in the colour's alpha.</summary>
    public Mesh Finish(string name) => new()
    {
        Name = name,
        Positions = [.. positions],
        Normals = [.. normals],
        Uvs = [.. uvs],
        Colors = [.. colors],
        Triangles = [.. triangles],
    };

    /// <param name="RibsEvery">Metres from one dark stripe to the next: the folds of sheet metal or, when deep, windows.</param>
    public readonly record struct Paint(int Rgb, float RibsEvery = 1, float RibDepth = 0);
}
