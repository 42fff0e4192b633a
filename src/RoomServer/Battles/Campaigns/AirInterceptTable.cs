namespace RoomServer;

/// <summary>The interception's places and times; its file explains them. A name's number is the stage that it belongs to.</summary>
sealed record AirInterceptTable
{
    public required CustomValue BasePoint { get; init; }
    public required CustomValue[] BirthPoints { get; init; }
    public required CustomValue[] FirstDronePoints { get; init; }
    public required CustomValue[] BossWay { get; init; }
    public required float RoundTime1 { get; init; }
    public required float CreateDelay1 { get; init; }
    public required float[] DroneData1 { get; init; }
    public required float ShieldData2 { get; init; }
    public required float[] DroneCreateData2 { get; init; }
    public required float[] ShieldData3 { get; init; }
    public required float[] DroneCreateData3 { get; init; }
    public required int DroneAI { get; init; }
    public required int CannonAI { get; init; }
    public required int MissileAI { get; init; }
    public required int LaserAI { get; init; }
    public required int RailGunAI { get; init; }
    public required int EngineAI { get; init; }
    public required int BaseAI { get; init; }

    /// <summary>True if the carrier's shield is up. The client has the same rule in <c>IsEnergyShieldOpen</c>.</summary>
    /// <param name="seconds">Seconds since the stage began.</param>
    public bool IsShieldUp(int stage, float seconds)
    {
        if (stage == 2) return seconds > ShieldData2;
        if (stage != 3) return false;
        var cycle = seconds - ShieldData3[0];
        return cycle < 0 || cycle % (ShieldData3[1] + ShieldData3[2]) >= ShieldData3[1];
    }
}
