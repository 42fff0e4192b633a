namespace OrrinEngine;

/// <summary>The mapping of the sky's texture to the dome: it covers the full circle horizontally, and is finer near the horizon.</summary>
public static class SkyDome
{
    /// <summary>Angle of the lower border below the horizon, in radians.</summary>
    const float Below = 0.05f;

    /// <summary>The direction that corresponds to texture coordinates.</summary>
    public static Vector3 Direction(float u, float v)
    {
        var (sinUp, up) = MathF.SinCos((MathF.PI / 2 + Below) * MathF.Pow(v, 1.5f) - Below);
        var (sin, cos) = MathF.SinCos(u * MathF.Tau);
        return new Vector3(sin * up, sinUp, cos * up);
    }
}
