using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>Levels an airfield's ground, sows its grass and keeps its approaches free of trees.</summary>
/// <param name="verge">The colour of what grows beside the runway.</param>
sealed class AirfieldPlan(Airfield field, Vector3 verge)
{
    const float Verge = 150; // grass beyond each end
    const float Lane = 700; // cleared beyond each end

    public static readonly Vector3 Grass = new(0.135f, 0.19f, 0.06f);

    static readonly Vector3 asphalt = new(0.135f, 0.135f, 0.14f);

    readonly float halfLength = field.RunwayLength / 2;
    readonly Paving[] pavings = [field.Runway, .. AirfieldLayout.Pavings(field)];

    public float Level(float x, float z, float height)
    {
        var place = Vector2.Abs(field.ToRunway(x, z));
        var share = Step(halfLength + 450, halfLength + 60, place.X) * Step(field.Aside + 250, field.Aside, place.Y);
        return float.Lerp(height, field.Height, share);
    }

    /// <summary>True where nothing else may stand.</summary>
    public bool Covers(float x, float z)
    {
        var place = Vector2.Abs(field.ToRunway(x, z));
        return place.X < halfLength + Lane && place.Y < field.Aside;
    }

    public void Paint(in Spot spot, ref Surface ground)
    {
        var place = field.ToRunway(spot.X, spot.Z);
        var (along, left) = (MathF.Abs(place.X), place.Y);
        var aside = MathF.Abs(left);
        if (along > halfLength + Lane || aside > field.Aside + 60) return;

        var around = Step(halfLength + Verge, halfLength + 50, along) * Step(field.Aside + 60, field.Aside + 15, aside);
        var lane = Step(halfLength + Lane, halfLength + Lane - 30, along) * Step(80, 60, aside + 25 * spot.Patch);
        var mown = 1 + 0.16f * MathF.Sin(left * 0.21f);
        ground.Cover(verge * (mown + 0.2f * spot.Grain), MathF.Max(around, lane));

        // a little narrower than what is drawn on top, so that none looks out below it
        ground.Cover(asphalt, Step(4, 12, pavings.Max(paving => paving.Inside(place))));
    }
}
