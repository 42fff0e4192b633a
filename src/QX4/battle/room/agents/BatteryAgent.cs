namespace Nexo;

/// <summary>A battery, vehicle or tank. The direction of its turret is streamed.</summary>
public class BatteryAgent() : SyncAgent<BatteryState>(bufferLength: 30)
{
    public BatteryBridge? BatteryBridge => Bridge as BatteryBridge;

    protected override UnitBridge CreateBridge() => new BatteryBridge(this, CreateMountedKeeper());

    protected override void StreamSend(RoomStream stream)
    {
        stream.Write(BatteryBridge!.BarrelAngle);
        stream.Write(BatteryBridge.MuzzleAngle);
    }

    protected override BatteryState StreamGet(RoomStream stream, RoomMessageInfo info) =>
        new(info.Timestamp, Mathx.Euler(stream.ReadVector3()), Mathx.Euler(stream.ReadVector3()));

    protected override void Interpolation(BatteryState lhs, BatteryState rhs, float t) =>
        BatteryBridge!.SetRotation(Quaternion.Slerp(lhs.barrelRotation, rhs.barrelRotation, t), Quaternion.Slerp(lhs.muzzleRotation, rhs.muzzleRotation, t));

    protected override void Extrapolation(BatteryState last) =>
        Interpolation(new BatteryState(0, Mathx.Euler(BatteryBridge!.BarrelAngle), Mathx.Euler(BatteryBridge.MuzzleAngle)), last, ExtrapolationStep);
}
