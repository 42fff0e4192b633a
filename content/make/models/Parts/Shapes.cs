namespace ModelMaker.Parts;

/// <summary>Plain solids: lofts between polygons, turned bodies, tubes, balls.</summary>
public static class Shapes
{
    /// <summary>
    /// A body with flat sides between polygons with the same number of corners, closed at both ends.
    /// Without a finish the coat paints it.
    /// </summary>
    public static Surface[] Loft(string name, Finish? finish, params Vector3[][] rings)
    {
        int corners = rings[0].Length, steps = rings.Length - 1;
        var walls = new Surface(name, (u, v) =>
        {
            var (i, a) = Cell(u, steps);
            var (j, b) = Cell(v, corners);
            Vector3 Side(Vector3[] ring) => Vector3.Lerp(ring[j], ring[(j + 1) % corners], b);
            return Vector3.Lerp(Side(rings[i]), Side(rings[i + 1]), a);
        })
        {
            Finish = finish,
            EdgesU = Steps(steps),
            EdgesV = Steps(corners),
        };
        return [walls, Cap(rings[0], rings[1]), Cap(rings[^1], rings[^2])];

        // Strips between the corners on both sides of the polygon.
        Surface Cap(Vector3[] ring, Vector3[] next)
        {
            int strips = (corners - 1) / 2;
            var outwards = ring.Aggregate((a, b) => a + b) - next.Aggregate((a, b) => a + b);
            return new(name, (u, v) =>
            {
                var (i, t) = Cell(u, strips);
                return Vector3.Lerp(Vector3.Lerp(ring[i], ring[i + 1], t), Vector3.Lerp(ring[^(i + 1)], ring[^(i + 2)], t), v);
            })
            { Finish = finish, SeenFrom = outwards, CutsU = Steps(strips) };
        }
    }

    /// <summary>The corners of a rectangle, given by its middle and the ways from there to two of its edges.</summary>
    /// <param name="cut">Length cut off each corner; then there are eight.</param>
    public static Vector3[] Frame(Vector3 middle, Vector3 right, Vector3 up, float cut = 0)
    {
        if (cut == 0) return [middle + right + up, middle + right - up, middle - right - up, middle - right + up];

        Vector3 r = right - right.Unit() * cut, u = up - up.Unit() * cut;
        return [middle + r + up, middle + right + u, middle + right - u, middle + r - up, middle - r - up, middle - right - u, middle - right + u,
            middle - r + up];
    }

    /// <summary>A level rectangle at a height, with half its width and half its length.</summary>
    public static Vector3[] Level(float x, float y, float z, float halfWidth, float halfLength, float cut = 0) =>
        Frame(new(x, y, z), Vector3.UnitX * halfWidth, Vector3.UnitZ * halfLength, cut);

    /// <summary>A box, given by its middle and size.</summary>
    /// <param name="bevel">Length cut off the upright and the upper edges.</param>
    /// <param name="bend">Moves every corner, for example to turn the box.</param>
    public static Surface[] Box(string name, Finish? finish, Vector3 middle, Vector3 size, float bevel = 0, Func<Vector3, Vector3>? bend = null)
    {
        var half = size / 2;
        Vector3[] Ring(float y, float inset)
        {
            var ring = Level(middle.X, middle.Y + y, middle.Z, half.X - inset, half.Z - inset, bevel - inset * 0.4f);
            return bend == null ? ring : [.. ring.Select(bend)];
        }
        return bevel > 0
            ? Loft(name, finish, Ring(-half.Y, 0), Ring(half.Y - bevel, 0), Ring(half.Y, bevel))
            : Loft(name, finish, Ring(-half.Y, 0), Ring(half.Y, 0));
    }

    /// <summary>
    /// A body turned about an axis. The profile gives radii at distances along the axis; corners sharper than
    /// a third of a right angle stay hard.
    /// </summary>
    /// <param name="facets">Number of flat sides; 0 for a round body.</param>
    /// <param name="seenFrom">For discs: the side from which they are seen.</param>
    /// <param name="sharpness">Of its paint, beside that of others.</param>
    public static Surface Lathe(string name, Finish? finish, Vector3 from, Vector3 axis, (float along, float radius)[] profile,
        bool isInside = false, int facets = 0, Vector3? seenFrom = null, float sharpness = 1)
    {
        axis = axis.Unit();
        var side = Vector3.Cross(axis, MathF.Abs(axis.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY).Unit();
        var up = Vector3.Cross(side, axis);
        int steps = profile.Length - 1;

        Vector2 Along(int i) => Vector2.Normalize(new(profile[i + 1].along - profile[i].along, profile[i + 1].radius - profile[i].radius));
        var corners = Enumerable.Range(1, steps - 1).ToLookup(i => Vector2.Dot(Along(i - 1), Along(i)) < 0.86f, i => i / (float)steps);
        // The profile of a solid runs along the axis from one end to the other; the space it encloses tells which way.
        float volume = Enumerable.Range(0, steps).Sum(i =>
            (profile[i + 1].along - profile[i].along) * (profile[i].radius * profile[i].radius + profile[i + 1].radius * profile[i + 1].radius));
        Vector3 Round(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * 2 * Maths.Pi);
            return side * sin + up * cos;
        }
        return new Surface(name, (u, v) =>
        {
            var (i, t) = Cell(u, steps);
            var (facet, share) = Cell(v, Math.Max(facets, 1));
            var outwards = facets == 0 ? Round(v) : Vector3.Lerp(Round(facet / (float)facets), Round((facet + 1f) / facets), share);
            return from + axis * Maths.Mix(profile[i].along, profile[i + 1].along, t) + outwards * Maths.Mix(profile[i].radius, profile[i + 1].radius, t);
        })
        {
            Finish = finish,
            Sharpness = sharpness,
            SeenFrom = seenFrom,
            KnownSide = seenFrom != null ? null : volume < 0 != isInside ? 1 : -1,
            EdgesU = [.. corners[true]],
            CutsU = [.. corners[false]],
            EdgesV = facets == 0 ? [] : Steps(facets),
            CutsV = facets == 0 ? [0.25f, 0.5f, 0.75f] : [],
        };
    }

    /// <summary>A profile for <see cref="Lathe"/> that is written for a length and a radius of 1.</summary>
    public static (float along, float radius)[] Scaled(float length, float radius, params (float along, float radius)[] profile) =>
        [.. profile.Select(p => (p.along * length, p.radius * radius))];

    /// <summary>A round bar along a line of points, closed at both ends.</summary>
    public static Surface Tube(string name, Finish? finish, float radius, params Vector3[] points)
    {
        int steps = points.Length - 1;
        const float cap = 0.02f;
        return new Surface(name, (u, v) =>
        {
            var (i, t) = Cell(Math.Clamp((u - cap) / (1 - 2 * cap), 0, 1), steps);
            var direction = (points[i + 1] - points[i]).Unit();
            if (t < 0.5f && i > 0) direction = (points[i + 1] - points[i - 1]).Unit();
            if (t >= 0.5f && i < steps - 1) direction = (points[i + 2] - points[i]).Unit();
            var side = Vector3.Cross(direction, MathF.Abs(direction.Y) > 0.95f ? Vector3.UnitZ : Vector3.UnitY).Unit();
            var up = Vector3.Cross(side, direction);
            var (sin, cos) = MathF.SinCos(v * 2 * Maths.Pi);
            float open = Math.Clamp(MathF.Min(u, 1 - u) / cap, 0, 1);
            return Vector3.Lerp(points[i], points[i + 1], t) + (side * sin + up * cos) * radius * open;
        })
        {
            Finish = finish,
            EdgesU = [cap, 1 - cap],
            CutsV = [0.25f, 0.5f, 0.75f],
            CutsU = [.. Enumerable.Range(1, steps - 1).Select(i => cap + (1 - 2 * cap) * i / steps)],
        };
    }

    /// <summary>A ball, stretched by three radii.</summary>
    public static Surface Ball(string name, Finish? finish, Vector3 middle, Vector3 radii) =>
        new(name, (u, v) =>
        {
            var (sinU, cosU) = MathF.SinCos(u * Maths.Pi);
            var (sinV, cosV) = MathF.SinCos(v * 2 * Maths.Pi);
            return middle + radii * new Vector3(sinU * sinV, cosU, sinU * cosV);
        })
        { Finish = finish, CutsU = [0.5f], CutsV = [0.25f, 0.5f, 0.75f] };

    /// <summary>A thin sheet that follows <paramref name="skin"/>, lifted by <paramref name="height"/> metres along its normal.</summary>
    public static Surface Cover(string name, Finish? finish, Surface skin, Area area, float height) =>
        new(name, (u, v) =>
        {
            float a = Maths.Mix(area.U0, area.U1, u), b = Maths.Mix(area.V0, area.V1, v);
            return skin.At(a, b) + skin.Normal(a, b) * height;
        })
        { Finish = finish, SeenFrom = skin.Normal((area.U0 + area.U1) / 2, (area.V0 + area.V1) / 2) };

    /// <summary>Places that divide 0 to 1 into equal steps, both ends included.</summary>
    public static float[] Steps(int count) => [.. Enumerable.Range(0, count + 1).Select(i => i / (float)count)];

    /// <summary>Which of the equal steps between 0 and 1 a place lies in, and how far along it.</summary>
    public static (int index, float share) Cell(float x, int count)
    {
        float place = Math.Clamp(x, 0, 1) * count;
        int i = Math.Min((int)place, count - 1);
        return (i, place - i);
    }
}
