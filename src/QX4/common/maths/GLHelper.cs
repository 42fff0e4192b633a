using System.Runtime.InteropServices;

/// <summary>
/// Draws debug shapes over the finished frame, in pixels from its lower left corner. Each lasts one frame. The material's colour and texture are
/// applied too.
/// </summary>
public static class GLHelper
{
    const int CircleParts = 64;

    static readonly VertexMesh<Vertex> mesh = new();

    [KeptState("A scratch buffer, refilled before each use.")]
    static readonly List<Vertex> vertices = [];

    [KeptState("A scratch buffer, refilled before each use.")]
    static readonly List<Material> quads = [];

    [KeptState("A scratch buffer, refilled before each use.")]
    static int frame;

    /// <summary>Draws a line one pixel wide.</summary>
    public static void DrawLine(Vector2 from, Vector2 to, Material material, Color color)
    {
        var along = Vector2.Normalize(to - from) / 2;
        var left = new Vector2(-along.Y, along.X);
        Add(material, color, from + left, to + left, to - left, from - left);
    }

    public static void DrawRect(Rect rect, Material material, Color color) =>
        Add(material, color, new(rect.Min.X, rect.Max.Y), rect.Max, new(rect.Max.X, rect.Min.Y), rect.Min);

    /// <summary>Draws a horizontal and a vertical line through the rectangle's centre.</summary>
    public static void DrawRectCross(Rect rect, Material material, Color color) => DrawCross(
        new(rect.Min.X, rect.Center.Y), new(rect.Max.X, rect.Center.Y), new(rect.Center.X, rect.Min.Y), new(rect.Center.X, rect.Max.Y), material, color);

    public static void DrawCross(Vector2 from1, Vector2 to1, Vector2 from2, Vector2 to2, Material material, Color color)
    {
        DrawLine(from1, to1, material, color);
        DrawLine(from2, to2, material, color);
    }

    public static void DrawSolidCircle(Vector2 center, float radius, Material material, Color color)
    {
        for (var i = 0; i < CircleParts; i += 2) Add(material, color, center, PointAt(i), PointAt(i + 1), PointAt(i + 2));

        Vector2 PointAt(int part)
        {
            var (sin, cos) = MathF.SinCos(part * MathF.Tau / CircleParts);
            return center + new Vector2(sin, cos) * radius;
        }
    }

    /// <param name="corners">Four, clockwise.</param>
    static void Add(Material material, Color color, params ReadOnlySpan<Vector2> corners)
    {
        if (!Host.IsDevelopmentBuild) return;
        if (frame != Time.FrameCount) Begin();
        foreach (var corner in corners) vertices.Add(new Vertex(new Vector3(corner, 0), Vector3.UnitZ, Vector2.Zero, color));
        quads.Add(material);
    }

    static void Begin()
    {
        frame = Time.FrameCount;
        vertices.Clear();
        quads.Clear();
        Camera.Overlay -= Draw;
        Camera.Overlay += Draw;
    }

    static void Draw(in DrawContext context)
    {
        if (frame != Time.FrameCount) return;
        mesh.SetVertices(CollectionsMarshal.AsSpan(vertices));
        mesh.SetQuads(quads.Count);
        for (var i = 0; i < quads.Count; i++) context.DrawRange(mesh, quads[i], Matrix4x4.Identity, i * 6, 6);
    }

    readonly record struct Vertex(Vector3 Position, Vector3 Normal, Vector2 Uv, Color Color);
}
