namespace Nexo;

/// <summary>The streamed state of a <see cref="ReliefPlanesAgent"/>.</summary>
public readonly record struct ReliefPlanesState(double timestamp, int ping, Vector3 position) : IPositionState
{
    public bool IsValid => true;
}
