namespace Nexo;

/// <summary>What a <see cref="ReliefPlanesAgent"/> streams.</summary>
public readonly record struct ReliefPlanesState(double timestamp, int ping, Vector3 position) : IPositionState
{
    public bool IsValid => true;
}
