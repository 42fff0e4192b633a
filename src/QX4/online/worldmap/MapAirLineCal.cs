namespace WorldMap;

/// <summary>Computes intersections of air routes.</summary>
public static class MapAirLineCal
{
    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>True if two segments intersect. If they overlap on one line, the result is the common point nearest to <paramref name="a"/>.</summary>
    /// <param name="dis">The distance of the common point from <paramref name="a"/>.</param>
    [PublicApi]
    public static bool Intersection(Vector2 a, Vector2 b, Vector2 c, Vector2 d, out Vector2 intrPos, out float dis)
    {
        (intrPos, dis) = (Vector2.Zero, 0);
        var (first, second) = (b - a, d - c);
        if (!Overlap(a.X, b.X, c.X, d.X) || !Overlap(a.Y, b.Y, c.Y, d.Y)) return false;
        if (Cross(a - c, second) * Cross(b - c, second) > 0 || Cross(c - a, first) * Cross(d - a, first) > 0) return false;

        var slant = Cross(first, second);
        var share = slant != 0 ? Cross(d - a, second) / slant : ShareOnLine(first, c - a, d - a);
        var way = Math.Clamp(share, 0, 1) * first;
        (intrPos, dis) = (a + way, way.Length());
        return true;
    }

    /// <summary>How far along a segment the nearer end of another one on the same line is.</summary>
    static float ShareOnLine(Vector2 segment, Vector2 end1, Vector2 end2) =>
        segment == Vector2.Zero ? 0 : MathF.Min(Vector2.Dot(end1, segment), Vector2.Dot(end2, segment)) / segment.LengthSquared();

    static bool Overlap(float a, float b, float c, float d) => MathF.Max(a, b) >= MathF.Min(c, d) && MathF.Max(c, d) >= MathF.Min(a, b);

    public readonly record struct Line(Vector2 start, Vector2 end);
}
