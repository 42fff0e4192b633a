namespace ModelMaker.Places;

/// <summary>What the places of the air base are built from. They share their axes: the fighter stands at zero, and z leads out of the gate.</summary>
public static class Site
{
    public static readonly Vector3 X = Vector3.UnitX, Y = Vector3.UnitY, Z = Vector3.UnitZ;

    /// <summary>The island's sun, for a base whose gate looks 104° east of north.</summary>
    public static readonly Vector3 ToSun = new Vector3(-0.655f, 0.4f, -0.678f).Unit(), Sun = new(3.30f, 2.62f, 1.80f);

    public static Model NewModel(string name, int triangles, int width, int height, Lighting lighting) => new(name)
    {
        Triangles = triangles,
        TextureWidth = width,
        TextureHeight = height,
        LongestFacet = 1000,
        Lighting = lighting,
    };

    /// <summary>A flat rectangle between two opposite corners that have one number in common.</summary>
    public static Surface Sheet(string name, Vector3 from, Vector3 to, Vector3 seenFrom, float sharpness = 1, Finish? finish = null)
    {
        var size = to - from;
        var first = size.X != 0 ? X * size.X : Z * size.Z;
        return new(name, (u, v) => from + first * u + (size - first) * v) { SeenFrom = seenFrom, Sharpness = sharpness, Finish = finish };
    }

    /// <summary>A painted box between two opposite corners.</summary>
    public static Surface[] Block(string name, Vector3 from, Vector3 to) => Shapes.Box(name, null, (from + to) / 2, Vector3.Abs(to - from));

    /// <summary>A square bar, open at its ends.</summary>
    public static Surface Bar(Finish finish, float thickness, Vector3 from, Vector3 to) =>
        Shapes.Lathe("Bar", finish, from, to - from, [(0, thickness * 0.7f), (Vector3.Distance(from, to), thickness * 0.7f)], facets: 4);

    /// <summary>A closed round body that stands upright.</summary>
    public static Surface Drum(string name, Finish? finish, Vector3 foot, float radius, float height) =>
        Shapes.Lathe(name, finish, foot, Y, [(0, radius), (height, radius), (height + radius * 0.1f, 0)]);

    /// <summary>Lighter and darker stripes, as of corrugated sheet.</summary>
    /// <param name="across">The direction in which they follow each other.</param>
    public static Layer Ribs(Vector3 across, float every, float depth) => (in Spot spot, Vector3 colour) =>
        colour * (1 + depth * Maths.Power(MathF.Sin(Vector3.Dot(spot.Position, across) / every * 2 * Maths.Pi), 0.6f));

    /// <summary>Uneven paint: stains on what lies, streaks on what stands.</summary>
    public static Layer Dirt(float size, float depth) => (in Spot spot, Vector3 colour) =>
    {
        var p = spot.Position / size;
        return colour * (1 + depth * (MathF.Abs(spot.Normal.Y) > 0.7f ? Noise.Rough(p.X, p.Z, 5, 5) : Noise.Rough((p.X + p.Z) * 3, p.Y * 0.4f, 9)));
    };

    /// <summary>Slanted yellow and black stripes between two heights.</summary>
    public static Layer Warning(float low, float high) => (in Spot spot, Vector3 colour) =>
    {
        var p = spot.Position;
        if (p.Y < low || p.Y > high) return colour;
        float stripe = (p.X + p.Y + p.Z) / 0.8f;
        return Vector3.Lerp(Layers.Rgb(0x26282b), Layers.Rgb(0xf2b620), spot.Inside((MathF.Abs(stripe - MathF.Round(stripe)) - 0.25f) * 0.8f));
    };

    /// <summary>A drawing on what looks back from the gate, towards the player.</summary>
    public static Layer Sign(float x, float y, float size, Markings.Drawing drawing) => (in Spot spot, Vector3 colour) =>
    {
        if (MathF.Abs(spot.Normal.Z) < 0.5f) return colour;
        var (paint, cover) = drawing(new Vector2(spot.Position.X - x, spot.Position.Y - y) * 2 / size, spot.Texel / size * 1.4f);
        return Vector3.Lerp(colour, paint, cover);
    };
}
