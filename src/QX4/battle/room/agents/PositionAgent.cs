namespace Nexo;

/// <summary>Base of units of which only the position is streamed.</summary>
public abstract class PositionAgent<TState>() : SyncAgent<TState>(bufferLength: 30) where TState : struct, IPositionState
{
    protected override void StreamSend(RoomStream stream) => stream.Write(Bridge!.Position);

    protected override void Interpolation(TState lhs, TState rhs, float t) => Bridge!.SetPosition(Vector3.Lerp(lhs.position, rhs.position, t));

    protected override void Extrapolation(TState last) => Bridge!.SetPosition(Vector3.Lerp(Bridge.Position, last.position, ExtrapolationStep));
}
