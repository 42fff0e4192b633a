using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>Levels an airfield's ground, paints its runway and puts up its hangars.</summary>
sealed class AirfieldPlan(Airfield field)
{
    const float Verge = 150; // grass beyond each end
    const float GrassAside = 260;
    const float Taxiway = 95; // metres left of the runway
    const float Apron = 135;
    const float Hangars = 165;

    static readonly Vector3 grass = new(0.135f, 0.19f, 0.06f);
    static readonly Vector3 asphalt = new(0.135f, 0.135f, 0.14f);
    static readonly Vector3 paint = new(0.62f, 0.62f, 0.60f);

    readonly float halfLength = field.RunwayLength / 2;
    readonly float halfWidth = field.RunwayWidth / 2;

    public float Level(float x, float z, float height)
    {
        var place = Vector2.Abs(field.ToRunway(x, z));
        var share = Step(1.25f, 0.85f, place.X / (halfLength + Verge)) * Step(420, 170, place.Y);
        return float.Lerp(height, field.Height, share);
    }

    /// <summary>True where nothing else may stand.</summary>
    public bool Covers(float x, float z)
    {
        var place = Vector2.Abs(field.ToRunway(x, z));
        return place.X < halfLength + 2 * Verge && place.Y < 200;
    }

    public void Paint(in Spot spot, ref Surface ground)
    {
        var place = field.ToRunway(spot.X, spot.Z);
        var (along, left) = (MathF.Abs(place.X), place.Y);
        var aside = MathF.Abs(left);
        if (along > halfLength + Verge || aside > GrassAside) return;

        ground.Cover(grass * (1 + 0.2f * spot.Grain), Step(halfLength + Verge, halfLength + 50, along) * Step(GrassAside, 215, aside));
        ground.Cover(asphalt * (1 + 0.15f * spot.Grain), Paving(place.X, left));
        if (IsMarked(place.X, left)) ground.Color = paint;
    }

    public IEnumerable<House> Build(Random random)
    {
        for (var i = 0; i < 7; i++)
        {
            var isTower = i == 3;
            var size = isTower ? new Vector3(22, 30, 22) : new Vector3(66, 15, 52);
            var place = field.ToWorld(-420 + i * 130, Hangars) - Vector3.UnitY;
            yield return new House(place, field.Heading - 90, size, isTower, new Vector3(0.5f, 0.52f, 0.52f) * (0.95f + 0.1f * random.NextSingle()));
        }
    }

    float Paving(float along, float left)
    {
        var end = MathF.Abs(along);
        var runway = Step(halfLength + 2, halfLength - 2, end) * Step(halfWidth + 2, halfWidth - 2, MathF.Abs(left));
        var taxiway = Step(halfLength, halfLength - 4, end) * Step(11, 8, MathF.Abs(left - Taxiway));
        var apron = Step(560, 555, end) * Step(34, 31, MathF.Abs(left - Apron));
        var paving = MathF.Max(runway, MathF.Max(taxiway, apron));
        if (left is < 0 or > Taxiway) return paving;
        for (var i = -3; i <= 3; i += 2) // ways between runway and taxiway
            paving = MathF.Max(paving, Step(12, 9, MathF.Abs(along - i * (halfLength - 10) / 3)));

        return paving;
    }

    bool IsMarked(float along, float left)
    {
        var (end, aside) = (MathF.Abs(along), MathF.Abs(left));
        if (end > halfLength - 5 || aside > halfWidth - 3) return false;
        if (aside > halfWidth - 7) return true; // edges
        if (end > halfLength - 55 && end < halfLength - 15) return (int)(aside + 2) / 6 % 2 == 0; // thresholds
        return aside < 3 && end < halfLength - 70 && (int)(along + 5000) / 40 % 2 == 0; // middle line
    }
}
