using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>A piece of sea that repeats without a seam: slopes in red and green, height in blue, foam in alpha.</summary>
static class WaveTile
{
    const int Side = 512;

    readonly record struct Wave(int East, int North, float Height, float Phase);

    public static Picture Paint()
    {
        var waves = Waves().ToArray();
        var surface = new Vector3[Side * Side]; // slope east, slope north, height
        Parallel.For(0, Side, y =>
        {
            for (var x = 0; x < Side; x++)
                foreach (var wave in waves)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * (wave.East * x + wave.North * y) / Side + wave.Phase);
                    surface[y * Side + x] += wave.Height * new Vector3(cos * wave.East, cos * wave.North, sin);
                }
        });

        var slope = MathF.Sqrt(surface.Average(s => s.X * s.X));
        var height = MathF.Sqrt(surface.Average(s => s.Z * s.Z));
        var picture = new Picture(Side, Side);
        picture.Fill((x, y) =>
        {
            var spot = surface[y * Side + x];
            var up = spot.Z / height;
            var peaked = up + 0.18f * (up * up - 1); // crests are sharper than troughs
            return new Vector4(0.5f + spot.X / slope * 0.16f, 0.5f + spot.Y / slope * 0.16f, 0.5f + 0.17f * peaked, 0.5f + 1.05f * Foam(x, y));
        });
        return picture;
    }

    /// <summary>Waves that fit the tile a whole number of times, most of them with the wind.</summary>
    static IEnumerable<Wave> Waves()
    {
        var random = new Random(3);
        for (var i = 0; i < 170; i++)
        {
            var count = 3 + 36 * MathF.Pow(random.NextSingle(), 1.35f);
            var (sin, cos) = MathF.SinCos(0.6f + (random.NextSingle() + random.NextSingle() - 1) * 2);
            var (east, north) = ((int)MathF.Round(count * cos), (int)MathF.Round(count * sin));
            var length = MathF.Sqrt(east * east + north * north);
            if (length >= 1.5f) yield return new Wave(east, north, 1 / MathF.Pow(length, 1.35f), random.NextSingle() * 6.28f);
        }
    }

    static float Foam(int x, int y)
    {
        float sum = 0, weight = 0.5f;
        for (var (i, period) = (0, 10); i < 5; i++, period *= 2)
        {
            sum += weight * (1 - 2.2f * MathF.Abs(Tiled(x * period / (float)Side, y * period / (float)Side, period, 70 + i)));
            weight *= 0.55f;
        }

        return sum - 0.72f;
    }
}
