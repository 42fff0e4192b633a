namespace Nexo;

/// <summary>The streamed state of a <see cref="DroneCarrierAgent"/>.</summary>
public readonly record struct DroneCarrierState(double timestamp, int ping, Vector3 position) : IPositionState
{
    public bool IsValid => true;
}
