namespace OrrinEngine;

/// <summary>Puts painted, flat faces together into one mesh. Outlines go clockwise, as seen from the end that is built towards.</summary>
sealed class Masonry
{
    readonly List<Vector3> positions = [];
    readonly List<Vector3> normals = [];
    readonly List<Vector2> uvs = [];
    readonly List<Color32> colors = [];
    readonly List<int> triangles = [];

    /// <summary>Transform for the faces that are added next.</summary>
    public Matrix4x4 Pose { get; set; } = Matrix4x4.Identity;

    /// <summary>Metres that must be visible for the next faces to be drawn. It keeps thin parts from flickering in the distance.</summary>
    public float Girth { get; set; }

    /// <summary>A horizontal polygon around the y axis.</summary>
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

    /// <summary>Adds the faces between two outlines with the same number of corners.</summary>
    public void Walls(Paint paint, Vector3[] from, Vector3[] to)
    {
        for (var i = 0; i < from.Length; i++)
        {
            var next = (i + 1) % from.Length;
            Face(paint, from[next], to[next], to[i], from[i]);
        }
    }

    /// <summary>Adds an axis-aligned box without a floor, between two opposite corners.</summary>
    public void Box(Paint paint, Vector3 low, Vector3 high)
    {
        Walls(paint, At(low.Y), At(high.Y));
        Face(paint with { RibDepth = 0 }, At(high.Y));

        Vector3[] At(float y) => [new(low.X, y, low.Z), new(low.X, y, high.Z), new(high.X, y, high.Z), new(high.X, y, low.Z)];
    }

    /// <summary>Adds a round body (surface of revolution), step by step from its foot upwards.</summary>
    public void Turn(int corners, float footRadius, params ReadOnlySpan<(Paint Paint, float Height, float Radius)> steps)
    {
        var last = Ring(corners, 0, footRadius);
        foreach (var (paint, height, radius) in steps) Walls(paint, last, last = Ring(corners, height, radius));
        Face(steps[^1].Paint, last);
    }

    /// <summary>Creates the mesh. Shaders get the number of ribs in u, the <see cref="Girth"/> in v and the ribs' depth in the colour's alpha.</summary>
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
