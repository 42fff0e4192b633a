/*
 * Builds unit-sized meshes that TowerRenderer stretches to each building. Apart from the landmark,
 * a shape is a list of rings, each a height and an outline that small helpers cut, turn, shift or
 * scale. Build joins neighbouring rings with walls and closes the top; Landmark puts its wings and
 * core together by hand.
 */
using Paint = OrrinEngine.Masonry.Paint;

namespace OrrinEngine;

/// <summary>Shapes of tall buildings, 1 metre wide, high and deep; instances stretch them. White faces have windows, black ones are roofs.</summary>
static class TowerMeshes
{
    /// <summary>
    /// The tower shader reads only the red: 1 gives wall colour and glass, 0 a dull surface without
    /// panes.
    /// </summary>
    static readonly Paint facade = new(0xFFFFFF), roof = new(0x000000);

    /// <summary>A simple block for towers that are only a few pixels wide.</summary>
    public static Mesh Block() => Build("Block", (0, Square(1)), (1, Square(1)));

    /// <summary>All tower shapes. The landmark is the last one.</summary>
    public static Mesh[] All() =>
    [
        Build("Plain", (0, Cut(1, 0.12f)), (0.95f, Cut(1, 0.12f)), (0.95f, Cut(0.62f, 0.12f)), (1, Cut(0.62f, 0.12f))),
        Build("Steps", (0, Square(1)), (0.5f, Square(1)), (0.5f, Square(0.8f)), (0.8f, Square(0.8f)), (0.8f, Square(0.55f)), (0.97f, Square(0.55f)), (0.97f, Square(0.1f)), (1.08f, Square(0.03f))),
        Build("Round", (0, Oval(1, 1)), (0.9f, Oval(1, 1)), (0.97f, Oval(0.8f, 0.8f)), (0.97f, Oval(0.6f, 0.6f)), (1, Oval(0.55f, 0.55f))),
        Build("Twist", [.. Enumerable.Range(0, 9).Select(i => (i / 8f, Turned(Square(0.86f - 0.022f * i), 11 * i)))]),
        Build("Sail", [.. Enumerable.Range(0, 7).Select(i => (i / 6f, Shifted(Oval(1 - 0.012f * i * i, 0.62f - 0.05f * i), 0.19f - 0.025f * i)))]),
        Build("Wedge", (0, Square(1)), (0.78f, Square(1)), (1, Shifted(Stretched(Square(1), 0.3f), 0.35f))),
        Landmark(),
    ];

    /// <summary>Three wings around a core. They end one after the other, and the core goes on as a needle.</summary>
    static Mesh Landmark()
    {
        var masonry = new Masonry();
        for (var wing = 0; wing < 3; wing++)
            for (var step = 0; step < 4; step++)
            {
                // Lower steps reach farther out, from 0.62 down to 0.29. A wing adds 0.045 and a
                // step 0.15, so the tops climb round the core: 0.17, 0.215, 0.26, 0.32 and on to
                // 0.71.
                var (reach, top) = (0.62f - 0.11f * step, 0.17f + 0.15f * step + 0.045f * wing);
                masonry.Pose = Matrix4x4.CreateRotationY(wing * MathF.Tau / 3);
                var outline = (float y) => new Vector3[] { new(-0.13f, y, 0), new(-0.10f, y, reach), new(0.10f, y, reach), new(0.13f, y, 0) };
                masonry.Walls(facade, outline(0), outline(top));
                masonry.Face(roof, outline(top));
            }

        // Otherwise the core would keep the last wing's turn of 240 degrees.
        masonry.Pose = Matrix4x4.Identity;
        masonry.Turn(8, 0.2f, (facade, 0.74f, 0.17f), (facade, 0.74f, 0.11f), (facade, 0.86f, 0.09f), (roof, 0.86f, 0.035f), (roof, 1, 0.008f));
        return masonry.Finish("Landmark");
    }

    static Mesh Build(string name, params (float Height, Vector2[] Outline)[] rings)
    {
        var masonry = new Masonry();
        // Two rings at one height make a flat ledge, painted as roof. Exact comparison works
        // because such heights are written as the same literal.
        for (var i = 1; i < rings.Length; i++)
            masonry.Walls(rings[i].Height == rings[i - 1].Height ? roof : facade, At(rings[i - 1]), At(rings[i]));

        masonry.Face(roof, At(rings[^1]));
        return masonry.Finish(name);

        static Vector3[] At((float Height, Vector2[] Outline) ring) => Array.ConvertAll(ring.Outline, place => new Vector3(place.X, ring.Height, place.Y));
    }

    static Vector2[] Square(float size) => Cut(size, 0);

    /// <summary>A square without its corners.</summary>
    static Vector2[] Cut(float size, float cut)
    {
        var (far, near) = (size / 2, size * (0.5f - cut));
        // Without a cut, the eight corners would coincide in pairs and give walls of no width.
        return cut == 0
            ? [new(-far, -far), new(-far, far), new(far, far), new(far, -far)]
            : [new(-near, -far), new(-far, -near), new(-far, near), new(-near, far), new(near, far), new(far, near), new(far, -near), new(near, -far)];
    }

    static Vector2[] Oval(float width, float depth) => Array.ConvertAll(Masonry.Ring(12, 0, 0.5f), place => new Vector2(place.X * width, place.Z * depth));

    static Vector2[] Turned(Vector2[] outline, float degrees)
    {
        var turn = Matrix3x2.CreateRotation(-degrees * Mathx.DegToRad);
        return Array.ConvertAll(outline, place => Vector2.Transform(place, turn));
    }

    /// <summary>
    /// In the sail, shift and half depth both shrink by 0.025 a ring, so the back stays near -0.12
    /// while the front leans in from 0.5 to 0.2.
    /// </summary>
    static Vector2[] Shifted(Vector2[] outline, float forward) => Array.ConvertAll(outline, place => place + Vector2.UnitY * forward);

    /// <summary>
    /// Scales about the origin, so it must come before a shift: the wedge's top then spans 0.2 to
    /// 0.5, and its front stays upright.
    /// </summary>
    static Vector2[] Stretched(Vector2[] outline, float depth) => Array.ConvertAll(outline, place => place * new Vector2(1, depth));
}
