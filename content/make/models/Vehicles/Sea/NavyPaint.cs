using static ModelMaker.Paint.Layers;

namespace ModelMaker.Vehicles;

/// <summary>What the ships share.</summary>
public static class NavyPaint
{
    public static readonly Vector3 DarkGrey = Rgb(0x363c42), Black = Rgb(0x1a1c1f), White = Rgb(0xdcdfe0);

    /// <summary>Grey with dark decks, and a red bottom below a black line.</summary>
    public static readonly Layer[] Paint =
    [
        All(Rgb(0x515b65)), On("Hull", Between(-99, 0.6f, Rgb(0x74281f))), On("Hull", Between(0.6f, 1.5f, Black)),
        On("Hull Wall Bridge Tower Funnel Hangar Island", (in Spot s, Vector3 colour) => s.Normal.Y > 0.8f ? DarkGrey : colour),
    ];

    /// <summary>Burnt out: soot with patches of rust.</summary>
    public static Coat Wreck => new("Wreck", [All(Rgb(0x34322f)), Patches(Rgb(0x4d3527), 14, 0.35f, softness: 5), Patches(Rgb(0x141414), 23, 0.45f, softness: 8)]);

    public static Model NewModel(string name, int triangles) => new(name)
    {
        Triangles = triangles,
        TextureWidth = 2048,
        TextureHeight = 1024,
        ShadeReach = 14,
        LongestFacet = 18,
        Weathering = new(PanelSize: 5.5f, Grime: 0.5f, Streaks: 0.14f, Seams: 0.5f),
    };
}
