namespace OrrinEngine;

/// <summary>Computes the colour of a clear sky in any direction. Shaders use the same model, so sky, haze and reflections match.</summary>
/// <param name="sun">Direction towards the sun, of length 1.</param>
public sealed class SkyModel(SkyColors colors, Vector3 sun)
{
    readonly Vector2 sunAside = Vector2.Normalize(new Vector2(sun.X, sun.Z));

    /// <summary>The haze's colour opposite the sun and below it.</summary>
    public Vector3 HazeAwayFromSun => Vector3.Lerp(colors.Zenith, colors.HorizonAwayFromSun, 0.935f);

    /// <inheritdoc cref="HazeAwayFromSun"/>
    public Vector3 HazeBelowSun => Vector3.Lerp(colors.Zenith, colors.HorizonBelowSun, 0.935f);

    /// <summary>The sky's colour in a direction, including the glow around the sun.</summary>
    public Vector3 SkyAt(Vector3 way)
    {
        var up = MathF.Max(way.Y, 0);
        var sky = Vector3.Lerp(colors.Zenith, HorizonAt(way), MathF.Exp(-up * 5.6f));
        sky = Vector3.Lerp(sky, colors.Middle, 0.55f * MathF.Exp(-up * 2.2f) * (1 - MathF.Exp(-up * 9)));
        var towards = MathF.Max(Vector3.Dot(way, sun), 0);
        return Vector3.Lerp(sky, colors.Glow, 0.50f * MathF.Pow(towards, 8) + 0.40f * MathF.Pow(towards, 64));
    }

    public Vector3 HorizonAt(Vector3 way)
    {
        var share = TowardsSun(way) * 0.5f + 0.5f;
        return Vector3.Lerp(colors.HorizonAwayFromSun, colors.HorizonBelowSun, MathF.Pow(share, 6));
    }

    public Vector3 HazeAt(Vector3 way)
    {
        var towards = TowardsSun(way);
        var haze = Vector3.Lerp(HazeAwayFromSun, HazeBelowSun, MathF.Pow(towards * 0.5f + 0.5f, 6));
        return Vector3.Lerp(haze, colors.Glow, 0.5f * MathF.Pow(MathF.Max(towards, 0), 8));
    }

    /// <summary>Tone mapping: converts linear light to a screen colour.</summary>
    public static Vector3 Tone(Vector3 light)
    {
        light *= 0.84f;
        var film = light * (2.51f * light + new Vector3(0.03f)) / (light * (2.43f * light + new Vector3(0.59f)) + new Vector3(0.14f));
        return Vector3.SquareRoot(Vector3.Clamp(film, Vector3.Zero, Vector3.One));
    }

    /// <summary>Compares a direction with the sun's, seen from above: 1 is towards the sun, -1 away from it.</summary>
    float TowardsSun(Vector3 way) => Vector2.Dot(new Vector2(way.X, way.Z) / MathF.Max(MathF.Sqrt(way.X * way.X + way.Z * way.Z), 1e-5f), sunAside);
}
