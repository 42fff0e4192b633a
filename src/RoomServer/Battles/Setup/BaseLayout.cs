namespace RoomServer;

/// <summary>A side's base on the ground. Its places are x, y and z in metres, and the heading in degrees.</summary>
sealed class BaseLayout
{
    /// <summary>The places of the buildings. They are just above the scene's facilities, because the ground would hide anything lower from pilots who aim.</summary>
    public required float[][] Buildings { get; init; }

    /// <summary>Batteries stand 6 m above the ground: their origin is at half their height.</summary>
    public required float[][] CannonBatteries { get; init; }

    public required float[][] MissileBatteries { get; init; }

    /// <summary>Where its planes start, above the ground.</summary>
    public required float[] Start { get; init; }

    public IEnumerable<float[]> Places => [.. Buildings, .. CannonBatteries, .. MissileBatteries, Start];
}
