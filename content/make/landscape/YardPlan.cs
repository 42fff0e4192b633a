using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>Levels a yard and lays its concrete: an apron in the middle, a ring of pads around it, and roads between them.</summary>
sealed class YardPlan(Yard yard)
{
    const float Slope = 190; // metres in which the land around falls or rises to the yard
    const float Apron = 85, Ring = 150, RingWidth = 26, RoadWidth = 9;
    const int Roads = 6;

    static readonly Vector3 concrete = new(0.40f, 0.385f, 0.35f);

    public float Level(float x, float z, float height) => float.Lerp(height, yard.Height, Step(yard.Radius + Slope, yard.Radius, WayTo(x, z).Length()));

    /// <summary>True where nothing else may stand.</summary>
    public bool Covers(float x, float z) => WayTo(x, z).Length() < yard.Radius + Slope / 2;

    public void Paint(in Spot spot, ref Surface ground)
    {
        var way = WayTo(spot.X, spot.Z);
        var distance = way.Length();
        if (distance > yard.Radius + 40) return;

        ground.Cover(AirfieldPlan.Grass * (1 + 0.2f * spot.Grain), Step(yard.Radius + 40, yard.Radius, distance));
        var spoke = MathF.Round(MathF.Atan2(way.X, way.Y) / MathF.Tau * Roads) / Roads * MathF.Tau;
        var aside = MathF.Abs(way.X * MathF.Cos(spoke) - way.Y * MathF.Sin(spoke));
        var inside = MathF.Max(MathF.Max(Apron - distance, RingWidth - MathF.Abs(distance - Ring)), MathF.Min(RoadWidth - aside, yard.Radius - distance));
        ground.Cover(concrete * (1 + 0.12f * spot.Grain), Step(-2, 3, inside));
    }

    Vector2 WayTo(float x, float z) => new Vector2(x, z) - yard.At;
}
