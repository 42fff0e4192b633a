using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>Paints the sky all around: clear sky, the sun, thin ice clouds high up and far cumulus along the horizon.</summary>
sealed class SkyPainter
{
    const int Width = 4096;
    const int Height = 1024;
    const float Base = 1500; // of the cumulus layer
    const float Thickness = 1700;
    const float EyeHeight = 900;

    readonly Vector3 sun;
    readonly SkyColors colors;
    readonly SkyModel sky;
    readonly Grid cover = new(1600, 98_000);

    public SkyPainter(LandscapeSettings settings)
    {
        sun = settings.SunDirection;
        colors = settings.Sky;
        sky = new SkyModel(colors, sun);
        var shift = settings.Seed * 17.3f;
        cover.Fill((x, z) => Step(0.52f, 1.02f,
            Mist.Layers(new Vector3(x / 5200, z / 5200, 4.2f + shift), 2) * 0.75f
            + Mist.Layers(new Vector3(x / 1700, z / 1700, 8.2f + shift), 3) * 0.55f));
    }

    public Picture Paint()
    {
        var picture = new Picture(Width, Height);
        picture.Fill((x, y) => SkyModel.Tone(LightFrom(SkyDome.Direction((x + 0.5f) / Width, (y + 0.5f) / Height), Mist.Random(new Vector3(x, y, 1)))));
        return picture;
    }

    Vector3 LightFrom(Vector3 way, float chance)
    {
        var towards = MathF.Max(Vector3.Dot(way, sun), 0);
        var light = sky.SkyAt(way) + new Vector3(60, 46, 30) * Step(0.99985f, 0.99992f, towards)
            + new Vector3(1, 0.72f, 0.38f) * 2.2f * MathF.Pow(towards, 500);
        if (way.Y > 0.012f) light = AddIceClouds(light, way, towards);
        if (way.Y is > 0.014f and < 0.42f) light = AddCumulus(light, way, towards, chance);
        return Vector3.Lerp(light, sky.HazeAt(way), Step(0.035f, 0, way.Y));
    }

    Vector3 AddIceClouds(Vector3 light, Vector3 way, float towards)
    {
        var (x, z) = (way.X * 1.5f / way.Y, way.Z * 1.5f / way.Y);
        var bend = 0.6f * Mist.Layers(new Vector3(x * 1.3f, z * 1.3f, 3), 3);
        var streaks = Mist.Layers(new Vector3(x * 0.55f + z * 0.2f + bend, z * 2.3f - x * 0.6f + bend, 1 + bend), 6);
        var share = Step(0.50f, 0.86f, streaks) * Step(0.03f, 0.22f, way.Y) * 0.55f;
        var white = sky.HorizonAt(way) * 0.75f + new Vector3(0.55f, 0.5f, 0.45f) + colors.Sun * MathF.Pow(towards, 12) * 0.24f;
        return Vector3.Lerp(light, white, share);
    }

    /// <summary>Walks through the layer and gathers the light that its drops throw towards the eye.</summary>
    Vector3 AddCumulus(Vector3 light, Vector3 way, float towards, float chance)
    {
        var from = MathF.Max((Base - EyeHeight) / way.Y, 11_000);
        var to = MathF.Min((Base + Thickness - EyeHeight) / way.Y, 46_000);
        if (to <= from) return light;

        var step = MathF.Max((to - from) / 130, 45);
        var forward = 0.22f + 0.9f * MathF.Pow(towards, 5) + 1.6f * MathF.Pow(towards, 40);
        var behind = sky.SkyAt(Vector3.Normalize(way with { Y = 0.03f }));
        var (passing, gathered) = (1f, Vector3.Zero);
        for (var distance = from + step * 0.6f * chance; distance < to && passing > 0.02f; distance += step)
        {
            var point = Vector3.UnitY * EyeHeight + way * distance;
            var density = DensityAt(point, 5);
            if (density <= 0.01f) continue;

            float shade = 0;
            for (var i = 1; i <= 4; i++) shade += DensityAt(point + sun * (85 * i), 3);
            var lit = MathF.Exp(-shade * 0.85f) + 0.18f * MathF.Exp(-shade * 0.2f);
            var color = colors.Sun * (lit * (0.36f + forward) * 0.95f)
                + new Vector3(0.30f, 0.40f, 0.56f) * (0.55f + 0.75f * (point.Y - Base) / Thickness);
            color = Vector3.Lerp(color, behind, 1 - MathF.Exp(-distance / 26_000));
            var stopped = 1 - MathF.Exp(-density * step * 0.011f);
            gathered += color * (stopped * passing);
            passing *= 1 - stopped;
        }

        return light * passing + gathered;
    }

    float DensityAt(Vector3 point, int layers)
    {
        var height = (point.Y - Base) / Thickness;
        if (height is < 0 or > 1) return 0;
        var top = cover.At(point.X, point.Z);
        if (top < 0.02f) return 0;
        var density = MathF.Min(top * 1.25f - height * 1.05f - 0.02f, height * 9);
        if (density < -0.5f) return 0; // too far from any cloud for its lumps to reach
        density += (Mist.Layers(point / 520, layers) - 0.5f) * 0.85f
            - MathF.Abs(Mist.Layers(point / 240 + new Vector3(7), Math.Max(layers - 1, 2)) - 0.45f) * 0.55f + 0.04f;
        return Math.Clamp(density * 2.2f, 0, 1);
    }
}
