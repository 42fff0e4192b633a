using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>A piece of ground seen from close by, repeating without a seam: grass and soil in red and blue, tree crowns in green, a cliff in alpha.</summary>
static class DetailTile
{
    const int Side = 512;
    const int Crowns = 7; // along one side

    public static Picture Paint()
    {
        var soil = new float[Side * Side];
        var crowns = new float[Side * Side];
        var cliff = new float[Side * Side];
        Parallel.For(0, Side, y =>
        {
            for (var x = 0; x < Side; x++)
            {
                var (u, v) = ((x + 0.5f) / Side, (y + 0.5f) / Side);
                soil[y * Side + x] = Soil(u, v);
                crowns[y * Side + x] = Crown(u * Crowns, v * Crowns) + 0.25f * soil[y * Side + x];
                cliff[y * Side + x] = Cliff(u, v);
            }
        });

        // around one half, so that the detail fades out by itself where the picture is seen small
        Balance(soil, 0.13f);
        Balance(crowns, 0.21f);
        Balance(cliff, 0.17f);
        var picture = new Picture(Side, Side);
        picture.Fill((x, y) => new Vector4(soil[y * Side + x], crowns[y * Side + x], soil[(y + 177) % Side * Side + (x + 91) % Side], cliff[y * Side + x]));
        return picture;
    }

    static float Soil(float u, float v)
    {
        float sum = 0, weight = 1;
        for (var (i, period) = (0, 12); i < 4; i++, period *= 2)
        {
            sum += weight * Tiled(u * period, v * period, period, 5 + i);
            weight *= 0.62f;
        }

        return sum + 0.5f * Tiled(u * 64, v * 64, 64, 9) + 0.55f * Tiled(u * 200, v * 200, 200, 10); // the last are tufts, seen from the runway
    }

    /// <summary>Rock seen from the side: blocks that break into smaller ones.</summary>
    static float Cliff(float u, float v)
    {
        var bent = new Vector2(u, v) + 0.035f * new Vector2(Rough(21), Rough(25));
        return 0.75f * Blocks(bent, 5, 11) + 0.75f * Blocks(bent, 13, 14) + 0.5f * Blocks(bent, 37, 17) + 0.2f * Soil(v, u);

        float Rough(int seed) => Tiled(u * 9, v * 9, 9, seed) + 0.45f * Tiled(u * 27, v * 27, 27, seed + 1) + 0.2f * Tiled(u * 81, v * 81, 81, seed + 2);
    }

    /// <summary>Each block has a shade of its own, is lighter towards its top, and some have a crack around them.</summary>
    static float Blocks(Vector2 place, int count, int seed)
    {
        var (way, margin, block) = NearestCell(place * count, count, seed);
        var gap = Step(-0.1f, 0.3f, Tiled(place.X * count, place.Y * count, count, seed));
        return 0.5f * (block & 255) / 255f + 0.45f * way.Y - 0.7f * gap * Step(0.05f + count * 0.003f, 0, margin);
    }

    static float Crown(float x, float y)
    {
        var (way, _, tree) = NearestCell(new Vector2(x, y), Crowns, 1);
        return MathF.Max(0, 1 - way.LengthSquared() * 2.6f) * (0.7f + 0.6f * (tree & 255) / 255f);
    }

    /// <summary>Of points scattered one to a square: the way from the nearest, how much farther the next one is, and its own number.</summary>
    static (Vector2 Way, float Margin, uint Id) NearestCell(Vector2 place, int period, int seed)
    {
        var nearest = new Vector2(9);
        var second = 9f;
        var id = 0u;
        var (x, y) = ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
        for (var i = x - 1; i <= x + 1; i++)
            for (var j = y - 1; j <= y + 1; j++)
            {
                var (column, row) = (Wrap(i, period), Wrap(j, period));
                var way = place - new Vector2(i + 0.15f + 0.7f * Random(column, row, seed), j + 0.15f + 0.7f * Random(column, row, seed + 1));
                second = MathF.Min(second, MathF.Max(way.Length(), nearest.Length()));
                if (way.Length() < nearest.Length()) (nearest, id) = (way, Hash(column, row, seed + 2));
            }

        return (nearest, second - nearest.Length(), id);
    }

    static void Balance(float[] values, float spread)
    {
        var mean = values.Average();
        var deviation = MathF.Sqrt(values.Average(v => (v - mean) * (v - mean)));
        for (var i = 0; i < values.Length; i++) values[i] = 0.5f + (values[i] - mean) / deviation * spread;
    }
}
