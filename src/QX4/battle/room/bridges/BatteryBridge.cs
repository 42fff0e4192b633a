using Nexo;
using Zarn;

/// <summary>The bridge of units with a turret.</summary>
public class BatteryBridge(BatteryAgent batteryAgent, UnitHierarchyKeeper keeper) : OffensiveUnitBridge(batteryAgent, keeper)
{
    // Local Euler angles; zero without a turret.
    public Vector3 BarrelAngle => Turret.OrNull()?.barrelTrans.OrNull()?.LocalEuler ?? default;
    public Vector3 MuzzleAngle => Turret.OrNull()?.muzzleTrans.OrNull()?.LocalEuler ?? default;

    VirtualBarrel? Turret => (Keeper as BatteryHierarchyKeeper).OrNull()?.VirtualBarrel;

    public void SetRotation(Quaternion barrelRotation, Quaternion muzzleRotation) => Turret.OrNull()?.SyncRotation(barrelRotation, muzzleRotation);
}
