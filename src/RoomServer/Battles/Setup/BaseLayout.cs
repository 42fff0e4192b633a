namespace RoomServer;

/// <summary>A side's base on the ground. Its places are x, y and z in metres, and the heading in degrees.</summary>
sealed class BaseLayout
{
    /// <summary>Those of the scene's facilities.</summary>
    public required float[][] Buildings { get; init; }

    public required float[][] CannonBatteries { get; init; }

    public required float[][] MissileBatteries { get; init; }

    /// <summary>Where its planes start, above the ground.</summary>
    public required float[] Start { get; init; }

    public IEnumerable<float[]> Places => [.. Buildings, .. CannonBatteries, .. MissileBatteries, Start];
}
