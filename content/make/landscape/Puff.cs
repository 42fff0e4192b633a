using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>Something soft made of overlapping balls with frayed borders, seen from the front.</summary>
sealed class Puff
{
    const int Depth = 48; // looks into it
    const float Reach = 0.92f;

    readonly Vector4[] balls; // middle and radius
    float width = 1;
    float underside = float.NegativeInfinity;
    float fineness;
    float fraying;
    float thickness = 0.62f;
    float chance;

    Puff(Vector4[] balls) => this.balls = balls;

    /// <summary>Twice as wide as high, with a flat underside.</summary>
    public static Puff Cloud(int kind)
    {
        var random = new Random(kind * 13 + 1);
        var balls = new Vector4[14];
        for (var i = 0; i < balls.Length; i++)
        {
            var x = (i / 13f * 2 - 1) * 1.26f + (random.NextSingle() - 0.5f) * 0.30f;
            var high = MathF.Max(0, 1 - MathF.Abs(x) / 1.5f);
            var radius = (0.17f + 0.33f * high) * (0.75f + 0.45f * random.NextSingle());
            var y = -0.58f + radius * 0.45f + random.NextSingle() * 0.50f * MathF.Pow(high, 1.2f);
            balls[i] = new Vector4(x, y, (random.NextSingle() - 0.5f) * 0.6f, radius);
        }

        return new Puff(balls) { width = 2, underside = -0.66f, fineness = 3.3f, fraying = 0.62f, chance = kind * 3.7f + 1 };
    }

    public static Puff Smoke(int kind) =>
        new([new Vector4(0, 0, 0, 0.62f)]) { fineness = 2.6f, fraying = 0.85f, chance = kind * 2.3f + 9 };

    public static Puff Tree(int kind)
    {
        var random = new Random((kind + 40) * 13 + 1);
        var balls = new Vector4[14];
        for (var i = 0; i < balls.Length; i++)
        {
            var up = i / 13f;
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var aside = 0.40f * MathF.Sin(MathF.PI * MathF.Pow(0.16f + 0.80f * up, 0.8f));
            balls[i] = new Vector4(sin * aside, -0.72f + 1.32f * up, cos * aside, 0.24f + 0.10f * random.NextSingle() - 0.08f * up);
        }

        return new Puff(balls) { fineness = 6.5f, fraying = 0.55f, thickness = 1.6f, chance = kind * 3.1f + 4 };
    }

    /// <summary>What the eye meets there, looking in from the front.</summary>
    public Vector4 ColorAt(float x, float y)
    {
        var passing = 1f;
        var facing = new Vector3(0, 0, 0.05f);
        var openness = 0f;
        var seen = 0f;
        for (var i = 0; i < Depth && passing > 0.01f; i++)
        {
            var point = new Vector3(x, y, Reach - i * 2 * Reach / Depth);
            var density = DensityAt(point, 5);
            if (density <= 0.01f) continue;

            var stopped = 1 - MathF.Exp(-density * thickness);
            facing += AwayFrom(point) * (stopped * passing);
            openness += OpennessAt(point) * stopped * passing;
            seen += stopped * passing;
            passing *= 1 - stopped;
        }

        facing = Vector3.Normalize(facing);
        var rim = width > 1
            ? Step(1, 0.93f, MathF.Max(MathF.Abs(x) / width, MathF.Abs(y)))
            : Step(1, 0.8f, MathF.Sqrt(x * x + y * y));
        return new Vector4(facing.X * 0.5f + 0.5f, facing.Y * 0.5f + 0.5f, seen > 0 ? openness / seen : 1, (1 - passing) * rim);
    }

    Vector3 AwayFrom(Vector3 p)
    {
        const float step = 0.055f;
        return new Vector3(Slope(Vector3.UnitX * step), Slope(Vector3.UnitY * step), Slope(Vector3.UnitZ * step));

        float Slope(Vector3 way) => DensityAt(p - way, 4) - DensityAt(p + way, 4);
    }

    float OpennessAt(Vector3 point)
    {
        float above = 0;
        for (var i = 1; i <= 4; i++) above += DensityAt(point + new Vector3(0, 0.09f, 0.035f) * i, 3);
        return MathF.Exp(-above * 0.55f);
    }

    float DensityAt(Vector3 point, int layers)
    {
        var inside = (point.Y - underside) * 1.1f;
        var nearest = -1f;
        foreach (var ball in balls) nearest = MathF.Max(nearest, ball.W - Vector3.Distance(point, ball.AsVector3()));
        inside = MathF.Min(inside, nearest);
        if (inside < -0.30f) return 0;

        var lumps = Mist.Layers(point * fineness + new Vector3(chance * 17.3f), layers);
        var folds = MathF.Abs(2 * Mist.Layers(point * fineness * 1.9f + new Vector3(chance * 5.1f), Math.Max(layers - 2, 2)) - 0.95f);
        return Math.Clamp((inside + (lumps - 0.50f) * fraying - folds * 0.24f + 0.06f) * 6, 0, 1);
    }
}
