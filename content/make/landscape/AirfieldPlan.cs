using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>Levels an airfield's ground, sows its grass and puts up its hangars.</summary>
sealed class AirfieldPlan(Airfield field)
{
    const float Verge = 150; // grass beyond each end
    const float GrassAside = 260;
    const float Apron = 135; // metres left of the runway
    const float Hangars = 165;

    static readonly Vector3 grass = new(0.135f, 0.19f, 0.06f);
    static readonly Vector3 asphalt = new(0.135f, 0.135f, 0.14f);

    readonly float halfLength = field.RunwayLength / 2;
    readonly float halfWidth = field.RunwayWidth / 2;

    public float Level(float x, float z, float height)
    {
        var place = Vector2.Abs(field.ToRunway(x, z));
        var share = Step(halfLength + 450, halfLength + 60, place.X) * Step(450, 200, place.Y);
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
        ground.Cover(asphalt, Paving(place.X, left));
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

    /// <summary>A little narrower than the asphalt that is drawn on top, so that none looks out below it.</summary>
    float Paving(float along, float left)
    {
        var end = MathF.Abs(along);
        var runway = Step(halfLength - 5, halfLength - 15, end) * Step(halfWidth - 4, halfWidth - 12, MathF.Abs(left));
        var apron = Step(550, 540, end) * Step(28, 20, MathF.Abs(left - Apron));
        return MathF.Max(runway, apron);
    }
}
