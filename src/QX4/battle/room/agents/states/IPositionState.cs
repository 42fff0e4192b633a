namespace Nexo;

/// <summary>A state with a position in world space.</summary>
public interface IPositionState : ISyncState
{
    Vector3 position { get; }
}
