namespace Nexo;

/// <summary>What a <see cref="DroneCarrierAgent"/> streams.</summary>
public readonly record struct DroneCarrierState(double timestamp, int ping, Vector3 position) : IPositionState
{
    public bool IsValid => true;
}
