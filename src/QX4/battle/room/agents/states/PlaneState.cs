namespace Nexo;

/// <summary>The streamed state of a plane, with its model's pose in world space.</summary>
/// <param name="flag">Its <see cref="SerializeFlyState"/> bits.</param>
public readonly record struct PlaneState(double timestamp, int ping, Vector3 position, Quaternion rotation, int flag, float moveSpeed) : IPositionState
{
    public bool IsValid => flag != (int)SerializeFlyState.Invalid;

    public override string ToString() => $"timestamp : {timestamp:F4}, position : {position:F4}, moveSpeed:{moveSpeed:F2}";
}
