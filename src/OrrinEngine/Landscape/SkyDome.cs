namespace OrrinEngine;

/// <summary>How the picture of the sky lies on the dome: once around from left to right, finer towards the horizon.</summary>
public static class SkyDome
{
    /// <summary>Angle of the lower border below the horizon, in radians.</summary>
    const float Below = 0.05f;

    /// <summary>The direction that a point of the picture shows, both from 0 to 1.</summary>
    public static Vector3 Direction(float u, float v)
    {
        var (sinUp, up) = MathF.SinCos((MathF.PI / 2 + Below) * MathF.Pow(v, 1.5f) - Below);
        var (sin, cos) = MathF.SinCos(u * MathF.Tau);
        return new Vector3(sin * up, sinUp, cos * up);
    }
}
