using Zarn;
using Zarn.QX4;

namespace Nexo;

/// <summary>The drone carrier, with its engines and its energy shield.</summary>
public class DroneCarrierAgent : PositionAgent<DroneCarrierState>
{
    /// <summary>The engines by slot.</summary>
    public Building?[] Engines { get; set; } = new Building?[6];

    /// <summary>1 while the shield is open, otherwise 0.</summary>
    public int GodMode { get; set; }

    [PublicApi] public DroneCarrierBridge? DroneCarrierBridge => Bridge as DroneCarrierBridge;

    public override void BindChild(Unit unit, UnitHierarchyKeeper keeper, int unitFlag)
    {
        base.BindChild(unit, keeper, unitFlag);
        if (unit is not Building engine) return;
        if ((uint)unitFlag < Engines.Length) Engines[unitFlag] = engine;
        else if (unitFlag != DroneCarrierHierarchyKeeper.CoreSlot) Log.Warning($"The drone carrier has no engine slot {unitFlag}.");
    }

    /// <summary>Opens or closes the shield according to the unit data. Without the key nothing changes.</summary>
    public void TryChangeEnergyShield()
    {
        var godMode = UnitData.GetInt(CloudMsgKey.GodMode, GodMode);
        if (godMode == GodMode || Bridge == null || !IsAlive) return; // the room's schedule outlives the ship
        GodMode = godMode;
        (Bridge.Keeper as DroneCarrierHierarchyKeeper).OrNull()?.ChangeEnergyShield(godMode == 1);
        Messenger<bool>.Broadcast("DroneCarrierChangeShield", godMode == 1, MessengerMode.DontRequireListener);
    }

    protected override void OnMerged() => TryChangeEnergyShield();

    protected override void OnBooted() => TryChangeEnergyShield();

    protected override UnitBridge CreateBridge() => new DroneCarrierBridge(this, CreateKeeper());

    protected override DroneCarrierState StreamGet(RoomStream stream, RoomMessageInfo info) => new(info.Timestamp, info.Ping, stream.ReadVector3());
}
