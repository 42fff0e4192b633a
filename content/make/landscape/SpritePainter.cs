using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>
/// Paints the soft things that face the viewer: four clouds, four puffs of smoke, a round glow, a star and two trees.
/// Red and green tell which way a spot faces, blue how open it is to light from above, alpha how much it covers.
/// </summary>
sealed class SpritePainter
{
    const int Side = 2048;
    const int Cell = 512;

    readonly Picture picture = new(Side, Side);

    public Picture Paint()
    {
        for (var i = 0; i < 4; i++)
        {
            Add(i % 2 * 2, i / 2, 2, Puff.Cloud(i));
            Add(i, 2, 1, Puff.Smoke(i));
        }

        Paint(0, 3, 1, (x, y) => Glow(new Vector2(x, y), MathF.Pow(MathF.Max(1 - Length(x, y), 0), 2)));
        Paint(1, 3, 1, (x, y) => Glow(new Vector2(x, y), Star(MathF.Abs(x), MathF.Abs(y))));
        for (var i = 0; i < 2; i++) Add(2 + i, 3, 1, Puff.Tree(i));
        return picture;
    }

    void Add(int column, int row, int cells, Puff puff) => Paint(column, row, cells, puff.ColorAt);

    /// <summary>Fills a cell; the painter gets x and y from -1 to 1, or twice that along a wide cell.</summary>
    void Paint(int column, int row, int cells, Func<float, float, Vector4> colorAt) =>
        Parallel.For(0, Cell, y =>
        {
            for (var x = 0; x < Cell * cells; x++)
                picture[column * Cell + x, row * Cell + y] = colorAt((x + 0.5f) / Cell * 2 - cells, (y + 0.5f) / Cell * 2 - 1);
        });

    static Vector4 Glow(Vector2 place, float cover) =>
        new(Vector2.Clamp(place * 0.9f, -Vector2.One, Vector2.One) * 0.5f + new Vector2(0.5f), 0.8f, MathF.Min(cover, 1));

    static float Star(float x, float y)
    {
        var middle = MathF.Pow(MathF.Max(1 - Length(x, y), 0), 4);
        var across = 0.55f * MathF.Pow(MathF.Max(1 - x, 0), 3) * MathF.Exp(-y * y * 1800);
        var upright = 0.35f * MathF.Pow(MathF.Max(1 - y, 0), 5) * MathF.Exp(-x * x * 1800);
        return (middle + across + upright) * Step(1, 0.85f, MathF.Max(x, y));
    }

    static float Length(float x, float y) => MathF.Sqrt(x * x + y * y);
}
