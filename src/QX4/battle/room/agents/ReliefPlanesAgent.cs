namespace Nexo;

/// <summary>The group of planes that relieves the escort.</summary>
public class ReliefPlanesAgent : PositionAgent<ReliefPlanesState>
{
    protected override ReliefPlanesState StreamGet(RoomStream stream, RoomMessageInfo info) => new(info.Timestamp, info.Ping, stream.ReadVector3());
}
