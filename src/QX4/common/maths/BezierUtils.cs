/// <summary>Bézier curves. The parameter t is clamped to 0 to 1.</summary>
public static class BezierUtils
{
    const int MostSteps = 50;

    public static Vector3 Bezier2(Vector3 p0, Vector3 p1, Vector3 p2, float t)
    {
        t = Math.Clamp(t, 0, 1);
        if (Mathx.Same(p1, p2)) return p0 + (p1 - p0) * t;
        return (1 - t) * (1 - t) * p0 + 2 * t * (1 - t) * p1 + t * t * p2;
    }

    public static Vector3 Bezier3(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        t = Math.Clamp(t, 0, 1);
        var s = 1 - t;
        return s * s * s * p0 + 3 * s * s * t * p1 + 3 * s * t * t * p2 + t * t * t * p3;
    }

    /// <summary>The direction of the curve at t, with length 1; zero where the curve has no direction.</summary>
    public static Vector3 Bezier2Tangent(Vector3 p0, Vector3 p1, Vector3 p2, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return Mathx.Normalize(Mathx.Same(p1, p2) ? p1 - p0 : -2 * (1 - t) * p0 + 2 * (1 - 2 * t) * p1 + 2 * t * p2);
    }

    /// <inheritdoc cref="Bezier2Tangent"/>
    public static Vector3 Bezier3Tangent(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        t = Math.Clamp(t, 0, 1);
        var s = 1 - t;
        return Mathx.Normalize(3 * s * s * (p1 - p0) + 6 * s * t * (p2 - p1) + 3 * t * t * (p3 - p2));
    }

    /// <summary>The speed of the point at t, per unit of t.</summary>
    public static float Bezier2Speed(Vector3 p0, Vector3 p1, Vector3 p2, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return (2 * (p1 - p0) + 2 * t * (p0 - 2 * p1 + p2)).Length();
    }

    /// <summary>The length of the curve from its start to t.</summary>
    public static float Bezier2Length(Vector3 p0, Vector3 p1, Vector3 p2, float t)
    {
        t = Math.Clamp(t, 0, 1);
        if (Mathx.Same(p1, p2)) return t * Vector3.Distance(p0, p1);

        // speed² = k0 + k1 t + k2 t²
        var (bend, way) = (p0 - 2 * p1 + p2, 2 * (p1 - p0));
        double k0 = way.LengthSquared(), k1 = 4 * Vector3.Dot(bend, way), k2 = 4 * bend.LengthSquared();
        if (k2 < 1e-10) return t * way.Length(); // a straight line at even speed

        double speed = Math.Sqrt(k2 * t * t + k1 * t + k0), root = Math.Sqrt(k2);
        var ratio = (2 * root * speed + 2 * k2 * t + k1) / (2 * root * Math.Sqrt(k0) + k1);
        var sum = ((2 * k2 * t + k1) * speed - k1 * Math.Sqrt(k0)) / (4 * k2);
        return (float)(ratio > 0 && double.IsFinite(ratio) ? sum + (4 * k2 * k0 - k1 * k1) / (8 * k2 * root) * Math.Log(ratio) : sum);
    }

    /// <summary>The parameter t at which the curve has the given length.</summary>
    /// <param name="t">A first guess.</param>
    public static float Bezier2InvertLength(Vector3 p0, Vector3 p1, Vector3 p2, float t, float l)
    {
        if (Mathx.Same(p1, p2) && !Mathx.Same(p0, p1)) return Math.Clamp(l / Vector3.Distance(p0, p1), 0, 1); // a line, at even speed
        for (var step = 0; step < MostSteps; step++)
        {
            var speed = Bezier2Speed(p0, p1, p2, t);
            if (speed == 0) break;
            var next = Math.Clamp(t - (Bezier2Length(p0, p1, p2, t) - l) / speed, 0, 1);
            if (MathF.Abs(next - t) < 1e-6f) return next;
            t = next;
        }

        return t;
    }
}
