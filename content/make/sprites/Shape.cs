namespace SpriteMaker;

/// <summary>How far a point is from a shape's edge, in units; below 0 inside. y grows upwards.</summary>
delegate float Shape(Vector2 point);

static class Shapes
{
    public static Shape Circle(Vector2 center, float radius) => p => Vector2.Distance(p, center) - radius;

    public static Shape Box(Vector2 min, Vector2 max, float radius = 0) => p =>
    {
        var d = Vector2.Abs(p - (min + max) / 2) - (max - min) / 2 + new Vector2(radius);
        return Vector2.Max(d, Vector2.Zero).Length() + Math.Min(Math.Max(d.X, d.Y), 0) - radius;
    };

    /// <summary>A box whose lower left corner is cut off: the mark of everything that can be pressed.</summary>
    public static Shape CutBox(Vector2 min, Vector2 max, float cut) =>
        Box(min, max).And(p => (min.X + min.Y + cut - p.X - p.Y) / MathF.Sqrt(2));

    public static Shape Line(Vector2 from, Vector2 to, float width) => p =>
    {
        var way = to - from;
        var share = Math.Clamp(Vector2.Dot(p - from, way) / Math.Max(way.LengthSquared(), 1e-6f), 0, 1);
        return Vector2.Distance(p, from + way * share) - width / 2;
    };

    public static Shape Polygon(params Vector2[] corners) => p =>
    {
        var nearest = float.MaxValue;
        var isInside = false;
        for (var (i, j) = (0, corners.Length - 1); i < corners.Length; j = i++)
        {
            var (a, b) = (corners[i], corners[j]);
            nearest = Math.Min(nearest, Line(a, b, 0)(p));
            if (a.Y > p.Y != b.Y > p.Y && p.X < (b.X - a.X) * (p.Y - a.Y) / (b.Y - a.Y) + a.X) isInside = !isInside;
        }

        return isInside ? -nearest : nearest;
    };

    public static Shape Star(Vector2 center, float outer, float inner) => Polygon(Enumerable.Range(0, 10)
        .Select(i => center + (i % 2 == 0 ? outer : inner) * new Vector2(MathF.Sin(i * MathF.PI / 5), MathF.Cos(i * MathF.PI / 5)))
        .ToArray());

    /// <summary>A polygon and its mirror image left of the middle.</summary>
    public static Shape Mirrored(float middle, params Vector2[] right) =>
        Polygon([.. right, .. right.Reverse().Select(p => new Vector2(2 * middle - p.X, p.Y))]);

    /// <summary>Only the edge, that wide, inside the shape.</summary>
    public static Shape Rim(this Shape shape, float width) => p => MathF.Abs(shape(p) + width / 2) - width / 2;

    public static Shape Moved(this Shape shape, Vector2 way) => p => shape(p - way);

    /// <summary>Larger or smaller, about the origin.</summary>
    public static Shape Scaled(this Shape shape, float factor) => p => shape(p / factor) * factor;

    /// <summary>What lies right of and above the origin, mirrored into all four quarters.</summary>
    public static Shape Quartered(this Shape shape) => p => shape(Vector2.Abs(p));

    public static Shape Or(this Shape a, Shape b) => p => Math.Min(a(p), b(p));

    /// <summary>Like <see cref="Or"/>, with a fillet of about that size where the two meet.</summary>
    public static Shape Blend(this Shape a, Shape b, float fillet) => p =>
    {
        var (toA, toB) = (a(p), b(p));
        var overlap = Math.Max(fillet - Math.Abs(toA - toB), 0);
        return Math.Min(toA, toB) - overlap * overlap / (4 * fillet);
    };

    public static Shape Grown(this Shape shape, float units) => p => shape(p) - units;

    public static Shape And(this Shape a, Shape b) => p => Math.Max(a(p), b(p));

    public static Shape Without(this Shape a, Shape b) => p => Math.Max(a(p), -b(p));
}
