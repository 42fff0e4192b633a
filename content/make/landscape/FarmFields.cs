/*
 * Colours farmland from a position alone, without storing any fields. DistrictAt finds the
 * district, FieldAt turns the point into that district's direction and cuts it into rows and
 * fields, and Grow paints the result. The field's hash decides everything about its look: separate
 * bits choose furrows, brightness, grove and hedge, so a new trait should take bits not yet used.
 */
using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>Farmland: districts of fields in rows, with hedges between them and a grove here and there.</summary>
sealed class FarmFields(int seed)
{
    const float District = 1500;

    static readonly Vector3 hedgeColor = new(0.036f, 0.062f, 0.020f);

    static readonly Vector3[] crops =
    [
        new(0.43f, 0.325f, 0.115f), new(0.37f, 0.30f, 0.15f), new(0.105f, 0.20f, 0.045f), new(0.060f, 0.125f, 0.032f),
        new(0.175f, 0.115f, 0.068f), new(0.15f, 0.215f, 0.06f), new(0.47f, 0.41f, 0.07f), new(0.13f, 0.185f, 0.055f),
        new(0.29f, 0.245f, 0.10f), new(0.085f, 0.165f, 0.040f),
    ];

    /// <summary>Covers a spot with its field.</summary>
    /// <returns>How much of it belongs to a grove, which the woods have to grow.</returns>
    public float Grow(in Spot spot, float share, ref Surface ground)
    {
        // Noise moves the point first, which makes borders and furrows slightly crooked.
        var (id, edge, along) = FieldAt(spot.X + 26 * spot.Region, spot.Z + 26 * spot.Patch);
        // Half of the fields have furrows, about 15 m apart.
        var furrows = (id >> 17 & 1) == 0 ? 0.10f * MathF.Sin(along * 0.42f) : 0;
        var crop = crops[id % (uint)crops.Length] * (0.86f + 0.28f * (id >> 8 & 255) / 255f);
        crop *= 1 + furrows + 0.22f * spot.Patch + 0.16f * spot.Grain;

        // One field in 16 is a grove. Its outer 4 m still take the hedge branch below.
        var isGrove = (id >> 20 & 15) == 0 && edge > 4;
        if (!isGrove)
        {
            var isGrown = (id >> 24 & 3) != 0;
            // Full within 4.5 m of the border and gone at 7.5 m. Each side follows its own field,
            // so a hedge can be thick on one side and thin on the other.
            var hedge = Step(7.5f, 4.5f, edge + 2.5f * spot.Grain) * (isGrown ? 1 : 0.25f);
            crop = Vector3.Lerp(crop, hedgeColor, hedge * 0.85f);
            ground.Relief += hedge * 5 * share;
            ground.Canopy = MathF.Max(ground.Canopy, hedge * share);
        }

        ground.Color = Vector3.Lerp(ground.Color, crop, share);
        return isGrove ? share : 0;
    }

    /// <summary>The field at a point, the metres to its border and the way across its furrows.</summary>
    (uint Id, float Edge, float Along) FieldAt(float x, float z)
    {
        var (i, j, toBorder) = DistrictAt(x / District, z / District);
        // One angle for the whole district, so its rows run parallel.
        var (sin, cos) = MathF.SinCos(Random(i, j, seed + 3) * 3.14f);
        var (u, v) = (x * cos + z * sin, -x * sin + z * cos);

        var rowDepth = 90 + 130 * Random(i, j, seed + 4);
        // Floor, not a cast, or the rows on both sides of 0 would become one.
        var row = (int)MathF.Floor(v / rowDepth);
        var width = 150 + 260 * Random(row, i * 31 + j, seed + 5);
        // Each row is shifted by its own amount, so field borders don't line up from row to row.
        var place = u / width + Random(row, i * 31 + j, seed + 6) * 7;
        var column = (int)MathF.Floor(place);

        // Back to metres: v = 230 with rows 100 deep is 2.3, so the nearer border is 0.3 * 100 =
        // 30 m away.
        var toRow = MathF.Min(v / rowDepth - row, row + 1 - v / rowDepth) * rowDepth;
        var toColumn = MathF.Min(place - column, column + 1 - place) * width;
        // The nearest of the three borders counts, so hedges also grow where two districts meet.
        return (Hash(row * 57 + i, column * 91 + j, seed + 7), MathF.Min(MathF.Min(toRow, toColumn), toBorder), v);
    }

    /// <summary>The nearest of the scattered district middles.</summary>
    (int I, int J, float MetresToBorder) DistrictAt(float x, float z)
    {
        // 9 is farther than any middle in the nine squares searched, so the first one found
        // replaces it.
        float nearest = 9, second = 9;
        var (i, j) = (0, 0);
        for (var a = (int)MathF.Floor(x) - 1; a <= MathF.Floor(x) + 1; a++)
            for (var b = (int)MathF.Floor(z) - 1; b <= MathF.Floor(z) + 1; b++)
            {
                var distance = Vector2.Distance(new Vector2(x, z), new Vector2(a + Random(a, b, seed + 1), b + Random(a, b, seed + 2)));
                if (distance < nearest)
                {
                    (second, nearest) = (nearest, distance);
                    (i, j) = (a, b);
                }
                else if (distance < second)
                {
                    second = distance;
                }
            }

        // 0 where two middles are equally far. Straight between them a metre changes the
        // difference by 2 / 1500, which gives 0.93 here; elsewhere it gives less, so this is an
        // estimate.
        return (i, j, (second - nearest) * 700);
    }
}
