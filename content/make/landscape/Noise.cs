using System.Runtime.CompilerServices;

namespace LandscapeMaker;

/// <summary>Chance that depends on the place only, so that a landscape can be made again.</summary>
static class Noise
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static uint Hash(int x, int y, int seed)
    {
        var h = (uint)x * 0x8da6b343u ^ (uint)y * 0xd8163841u ^ ((uint)seed + 1) * 0xcb1ab31fu;
        h ^= h >> 13;
        h *= 0x5bd1e995u;
        h ^= h >> 15;
        h *= 0x27d4eb2du;
        return h ^ h >> 15;
    }

    /// <summary>0 to 1, without connection to the neighbours.</summary>
    public static float Random(int x, int y, int seed) => (Hash(x, y, seed) >> 8) * (1f / 16777216f);

    /// <summary>Soft hills, about -0.7 to 0.7, one each unit.</summary>
    public static float Soft(float x, float y, int seed)
    {
        var (i, j) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        x -= i;
        y -= j;
        var u = x * x * x * (x * (x * 6 - 15) + 10);
        var v = y * y * y * (y * (y * 6 - 15) + 10);
        var a = Slope(Hash(i, j, seed) >> 7, x, y);
        var b = Slope(Hash(i + 1, j, seed) >> 7, x - 1, y);
        var c = Slope(Hash(i, j + 1, seed) >> 7, x, y - 1);
        var d = Slope(Hash(i + 1, j + 1, seed) >> 7, x - 1, y - 1);
        return a + (b - a) * u + (c - a + (a - b - c + d) * u) * v;
    }

    /// <summary>Soft hills with smaller ones on top.</summary>
    public static float Layers(float x, float y, int seed, int layers, float gain = 0.5f)
    {
        float weight = 1, sum = 0, weights = 0;
        for (var i = 0; i < layers; i++)
        {
            sum += weight * Soft(x, y, seed + i);
            weights += weight;
            weight *= gain;
            (x, y) = Finer(x, y);
        }

        return sum / weights;
    }

    /// <summary>Sharp crests between smooth valleys, 0 to about 1.</summary>
    public static float Crests(float x, float y, int seed, int layers)
    {
        float weight = 0.5f, sum = 0, previous = 1;
        for (var i = 0; i < layers; i++)
        {
            var crest = MathF.Max(1 - MathF.Abs(Soft(x, y, seed + i)) * 1.6f, 0);
            crest *= crest;
            sum += weight * crest * previous;
            previous = Math.Clamp(crest * 1.8f, 0, 1);
            weight *= 0.5f;
            (x, y) = Finer(x, y);
        }

        return sum;
    }

    /// <summary>Random values between -0.5 and 0.5, blended, that repeat after a number of units.</summary>
    public static float Tiled(float x, float y, int period, int seed)
    {
        var (i, j) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var (u, v) = (Ease(x - i), Ease(y - j));
        return float.Lerp(float.Lerp(At(i, j), At(i + 1, j), u), float.Lerp(At(i, j + 1), At(i + 1, j + 1), u), v);

        float At(int column, int row) => Random(Wrap(column, period), Wrap(row, period), seed) - 0.5f;
    }

    /// <summary>0 below the first number, 1 above the second, soft between them; the first may be the larger one.</summary>
    public static float Step(float from, float to, float value) => Ease(Math.Clamp((value - from) / (to - from), 0, 1));

    public static int Wrap(int value, int period) => (value % period + period) % period;

    static float Ease(float t) => t * t * (3 - 2 * t);

    static (float X, float Y) Finer(float x, float y) => (1.6f * x - 1.2f * y + 3.1f, 1.2f * x + 1.6f * y + 1.7f);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Slope(uint hash, float x, float y)
    {
        var a = (hash & 1) == 0 ? x : -x;
        var b = (hash & 2) == 0 ? y : -y;
        return (hash & 4) == 0 ? a + b * 0.5f : a * 0.5f + b;
    }
}
