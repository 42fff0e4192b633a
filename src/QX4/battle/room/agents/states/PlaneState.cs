namespace Nexo;

/// <summary>The world pose of a plane's model.</summary>
/// <param name="flag">Its <see cref="SerializeFlyState"/> bits.</param>
public readonly record struct PlaneState(double timestamp, int ping, Vector3 position, Quaternion rotation, int flag, float moveSpeed) : IPositionState
{
    public bool IsValid => flag != (int)SerializeFlyState.Invalid;

    public override string ToString() => $"timestamp : {timestamp:F4}, position : {position:F4}, moveSpeed:{moveSpeed:F2}";
}
