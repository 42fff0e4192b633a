using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>A piece of ground seen from close by, repeating without a seam: grass and soil in red and blue, tree crowns in green.</summary>
static class DetailTile
{
    const int Side = 512;
    const int Crowns = 7; // along one side

    public static Picture Paint()
    {
        var soil = new float[Side * Side];
        var crowns = new float[Side * Side];
        Parallel.For(0, Side, y =>
        {
            for (var x = 0; x < Side; x++)
            {
                var (u, v) = ((x + 0.5f) / Side, (y + 0.5f) / Side);
                soil[y * Side + x] = Soil(u, v);
                crowns[y * Side + x] = Crown(u * Crowns, v * Crowns) + 0.25f * soil[y * Side + x];
            }
        });

        // around one half, so that the detail fades out by itself where the picture is seen small
        Balance(soil, 0.13f);
        Balance(crowns, 0.21f);
        var picture = new Picture(Side, Side);
        picture.Fill((x, y) => new Vector3(soil[y * Side + x], crowns[y * Side + x], soil[(y + 177) % Side * Side + (x + 91) % Side]));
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

    static float Crown(float x, float y)
    {
        var nearest = 9f;
        uint tree = 0;
        for (var i = (int)x - 1; i <= (int)x + 1; i++)
            for (var j = (int)y - 1; j <= (int)y + 1; j++)
            {
                var (column, row) = (Wrap(i, Crowns), Wrap(j, Crowns));
                var middle = new Vector2(i + 0.15f + 0.7f * Random(column, row, 1), j + 0.15f + 0.7f * Random(column, row, 2));
                var distance = Vector2.DistanceSquared(middle, new Vector2(x, y));
                if (distance >= nearest) continue;
                nearest = distance;
                tree = Hash(column, row, 3);
            }

        return MathF.Max(0, 1 - nearest * 2.6f) * (0.7f + 0.6f * (tree & 255) / 255f);
    }

    static void Balance(float[] values, float spread)
    {
        var mean = values.Average();
        var deviation = MathF.Sqrt(values.Average(v => (v - mean) * (v - mean)));
        for (var i = 0; i < values.Length; i++) values[i] = 0.5f + (values[i] - mean) / deviation * spread;
    }
}
