using static ModelMaker.Paint.Layers;

namespace ModelMaker.Vehicles;

/// <summary>What the buildings share. "Cover" is a band that takes the colour of the team that owns the building.</summary>
public static class Building
{
    public static Model NewModel(string name, int triangles) => new(name)
    {
        Triangles = triangles,
        TextureWidth = 1024,
        TextureHeight = 1024,
        ShadeReach = 14,
        LongestFacet = 14,
        Weathering = new(PanelSize: 6, Grime: 0.45f, Streaks: 0.16f, Seams: 0.8f),
    };

    public static void AddCover(Model model, Vector3[] low, Vector3[] high) =>
        model.Root.Add(new Part("Cover")).Add(Shapes.Loft("Cover", Finish.Light(0.30f, 0.30f, 0.30f), low, high));

    /// <summary>A level polygon with equal sides.</summary>
    public static Vector3[] Polygon(int corners, float x, float y, float radius) =>
        [.. Enumerable.Range(0, corners).Select(i => new Vector3(x, y, 0) + (Vector3.UnitZ * radius).Turned(0, (i + 0.5f) * 360 / corners))];

    /// <summary>A row of windows on the front and the back.</summary>
    public static Layer FrontWindows(float height, Vector2 size, float spacing, Vector3 glass) => (in Spot s, Vector3 colour) =>
    {
        if (MathF.Abs(s.Normal.Z) < 0.5f) return colour;
        float x = s.Position.X / spacing;
        x = (x - MathF.Floor(x) - 0.5f) * spacing;
        return Vector3.Lerp(colour, glass, s.Inside(MathF.Max(MathF.Abs(x) - size.X / 2, MathF.Abs(s.Position.Y - height) - size.Y / 2)));
    };
}
