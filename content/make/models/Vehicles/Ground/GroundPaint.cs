using static ModelMaker.Paint.Layers;

namespace ModelMaker.Vehicles;

/// <summary>What the ground forces share: the camouflage of vehicles and of batteries, and the platform of the batteries.</summary>
public static class GroundPaint
{
    static readonly Layer tread = On("Track", (in Spot s, Vector3 _) => new Vector3(0.032f) * (0.55f + 0.75f * MathF.Abs(MathF.Sin(s.Place.Y * 190))));

    public static readonly Coat
        Woodland = new("Woodland", All(Rgb(0x5f6542)), Patches(Rgb(0x383d24), 2.1f), Patches(Rgb(0x756443), 1.9f, 0.36f, seed: 3),
            On("Rim Disc", All(Rgb(0x444a31))), tread),
        Sand = new("Sand", All(Rgb(0x9c8660)), Patches(Rgb(0x776243), 2.4f, 0.42f), On("Rim Disc", All(Rgb(0x65553c))), tread);

    public static Model NewModel(string name, int triangles) => new(name)
    {
        Triangles = triangles,
        TextureWidth = 1024,
        TextureHeight = 1024,
        ShadeReach = 1.6f,
        LongestFacet = 3,
        Weathering = new(PanelSize: 0.9f, Grime: 0.5f, Streaks: 0.16f),
    };

    /// <summary>A turning ring on four outriggers, 0.8 m high.</summary>
    public static void AddPlatform(Model battery)
    {
        var platform = battery.Root.Add(new Part("Platform"));
        platform.Add(Shapes.Lathe("Pedestal", null, Vector3.Zero, Vector3.UnitY,
            [(0.10f, 0), (0.10f, 1.70f), (0.38f, 1.65f), (0.60f, 1.25f), (0.82f, 1.20f), (0.82f, 0)], facets: 12));
        for (int i = 0; i < 4; i++)
        {
            Vector3 outwards = Vector3.UnitZ.Turned(0, 45 + 90 * i), across = Vector3.UnitX.Turned(0, 45 + 90 * i);
            Vector3[] Ring(float distance, float half, float middle, float height) =>
                Shapes.Frame(outwards * distance + Vector3.UnitY * middle, across * half, Vector3.UnitY * height);
            platform.Add(Shapes.Loft("Leg", null, Ring(1.2f, 0.26f, 0.31f, 0.19f), Ring(3.0f, 0.18f, 0.24f, 0.10f)));
            platform.Add(Shapes.Lathe("Foot", null, outwards * 3.0f, Vector3.UnitY,
                [(0, 0), (0, 0.42f), (0.10f, 0.38f), (0.14f, 0.12f), (0.5f, 0.09f), (0.5f, 0)], facets: 8));
        }
    }
}
