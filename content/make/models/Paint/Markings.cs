namespace ModelMaker.Paint;

/// <summary>Numbers and emblems, given as distances to their outlines in a square from −1 to 1.</summary>
public static class Markings
{
    /// <summary>The colour at a place of the drawing, or none where it leaves the paint alone. Soft is half a pixel.</summary>
    public delegate (Vector3 colour, float cover) Drawing(Vector2 place, float soft);

    // Strokes between points of a grid 2 wide and 4 high, counted from the lower left.
    static readonly Dictionary<char, string> strokes = new()
    {
        ['0'] = "00 04 24 20 00",
        ['1'] = "03 14 10",
        ['2'] = "04 24 22 02 00 20",
        ['3'] = "04 24 20 00 20 22 02",
        ['4'] = "04 02 22 24 20",
        ['5'] = "24 04 02 22 20 00",
        ['6'] = "24 04 00 20 22 02",
        ['7'] = "04 24 10",
        ['8'] = "00 04 24 20 00 02 22",
        ['9'] = "22 02 04 24 20 00",
        ['-'] = "02 22",
    };

    /// <summary>Marks what looks up, for example the upper side of a wing. Both wings get it.</summary>
    public static Layer OnTop(string parts, Vector3 at, float size, Drawing drawing) => Project(parts, at, size, drawing, (in Spot s) =>
        s.Normal.Y > 0.3f ? new Vector2(s.Position.X - at.X, s.Position.Z - at.Z) : null);

    /// <summary>Marks what looks sideways; reads the right way round on both sides if the piece has paint of its own there.</summary>
    public static Layer OnSides(string parts, Vector3 at, float size, Drawing drawing) => Project(parts, at, size, drawing, (in Spot s) =>
        MathF.Abs(s.Normal.X) > 0.3f ? new Vector2((s.Position.Z - at.Z) * MathF.Sign(s.Normal.X), s.Position.Y - at.Y) : null);

    delegate Vector2? Projection(in Spot spot);

    static Layer Project(string parts, Vector3 at, float size, Drawing drawing, Projection project)
    {
        var names = parts.Split(' ');
        return (in Spot spot, Vector3 colour) =>
        {
            if (!names.Contains(spot.Part) || project(spot) is not { } place) return colour;
            place *= 2 / size;
            if (MathF.Abs(place.X) > 2.5f || MathF.Abs(place.Y) > 1.2f) return colour;
            var (paint, cover) = drawing(place, spot.Texel / size * 1.4f);
            return Vector3.Lerp(colour, paint, cover);
        };
    }

    /// <summary>Digits, as tall as the square.</summary>
    public static Drawing Number(string digits, Vector3 paint)
    {
        const float width = 0.86f, gap = 0.42f, weight = 0.15f;
        var lines = new List<(Vector2 from, Vector2 to)>();
        float start = -(digits.Length * (width + gap) - gap) / 2;
        foreach (char digit in digits)
        {
            var points = strokes[digit].Split(' ').Select(p => new Vector2(start + (p[0] - '0') * width / 2, (p[1] - '0') * 0.425f - 0.85f)).ToArray();
            lines.AddRange(points.Zip(points.Skip(1)));
            start += width + gap;
        }
        return (place, soft) => (paint, Cover(lines.Min(l => ToLine(place, l.from, l.to)) - weight, soft));
    }

    /// <summary>A disc with a rim and two chevrons.</summary>
    public static Drawing Roundel(Vector3 disc, Vector3 rim, Vector3 chevron) => (place, soft) =>
    {
        float radius = place.Length(), fold = place.Y + MathF.Abs(place.X);
        var colour = Vector3.Lerp(rim, disc, Cover(radius - 0.80f, soft));
        colour = Vector3.Lerp(colour, rim, Cover(MathF.Max(MathF.Abs(fold - 0.42f) - 0.15f, radius - 0.68f), soft));
        colour = Vector3.Lerp(colour, chevron, Cover(MathF.Max(MathF.Abs(fold - 0.02f) - 0.13f, radius - 0.68f), soft));
        return (colour, Cover(radius - 1, soft));
    };

    /// <summary>A four-pointed star on a disc.</summary>
    public static Drawing Star(Vector3 star, Vector3 disc) => (place, soft) =>
    {
        var p = Vector2.Abs(place);
        float outline = MathF.Min(p.X + p.Y * 3.2f, p.Y + p.X * 3.2f) - 0.98f;
        return (Vector3.Lerp(disc, star, Cover(outline * 0.35f, soft)), Cover(place.Length() - 1, soft));
    };

    /// <summary>A triangle that points forward, with a smaller one inside.</summary>
    public static Drawing Arrow(Vector3 outer, Vector3 inner) => (place, soft) =>
    {
        float Triangle(float size) => MathF.Max(-place.Y - size * 0.7f, MathF.Abs(place.X) * 0.87f + place.Y * 0.5f - size * 0.45f);
        return (Vector3.Lerp(outer, inner, Cover(Triangle(0.55f), soft)), Cover(Triangle(1), soft));
    };

    /// <summary>A lightning bolt.</summary>
    public static Drawing Bolt(Vector3 paint) => (place, soft) =>
    {
        float upper = ToLine(place, new(0.35f, 0.9f), new(-0.25f, 0.02f)) - 0.16f * (1.2f - place.Y);
        float lower = ToLine(place, new(0.25f, 0.02f), new(-0.35f, -0.9f)) - 0.16f * (1.2f + place.Y);
        return (paint, Cover(MathF.Min(upper, lower), soft));
    };

    /// <summary>A plain ring, for example on a landing spot.</summary>
    public static Drawing Ring(Vector3 paint, float width = 0.12f) => (place, soft) => (paint, Cover(MathF.Abs(place.Length() - 1 + width) - width / 2, soft));

    static float Cover(float distance, float soft) => Math.Clamp(0.5f - distance / MathF.Max(2 * soft, 1e-5f), 0, 1);

    static float ToLine(Vector2 p, Vector2 a, Vector2 b)
    {
        var along = b - a;
        float t = Math.Clamp(Vector2.Dot(p - a, along) / along.LengthSquared(), 0, 1);
        return Vector2.Distance(p, a + along * t);
    }
}
