namespace OrrinEngine;

/// <summary>A paved rectangle of an airfield, in metres along the runway and to its left.</summary>
/// <param name="Reach">The distances from the middle to the borders.</param>
/// <param name="IsApron">Concrete to park on; else asphalt with a line to follow.</param>
public readonly record struct Paving(Vector2 Middle, Vector2 Reach, bool IsApron = false)
{
    /// <summary>Metres from a place to the nearest border; negative outside.</summary>
    public float Inside(Vector2 place)
    {
        var room = Reach - Vector2.Abs(place - Middle);
        return MathF.Min(room.X, room.Y);
    }
}
