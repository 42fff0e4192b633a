namespace LandscapeMaker;

/// <summary>A road or a stream through some points.</summary>
/// <param name="HalfWidth">Metres from its middle to its border.</param>
readonly record struct Way(float HalfWidth, params Vector2[] Points)
{
    /// <summary>Metres to its border; negative on it.</summary>
    public float DistanceTo(Vector2 place)
    {
        var nearest = float.PositiveInfinity;
        for (var i = 1; i < Points.Length; i++)
        {
            var (start, along) = (Points[i - 1], Points[i] - Points[i - 1]);
            var share = Math.Clamp(Vector2.Dot(place - start, along) / along.LengthSquared(), 0, 1);
            nearest = MathF.Min(nearest, Vector2.DistanceSquared(place, start + along * share));
        }

        return MathF.Sqrt(nearest) - HalfWidth;
    }
}
