namespace Nexo;

/// <summary>A state that holds a position in the world.</summary>
public interface IPositionState : ISyncState
{
    Vector3 position { get; }
}
