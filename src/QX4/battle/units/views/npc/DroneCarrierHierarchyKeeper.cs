using Zarn.QX4;

namespace Zarn;

/// <summary>The view of the drone carrier. Its weapons, engines and core are separate units attached to its model; drones start at its exits.</summary>
public class DroneCarrierHierarchyKeeper : UnitHierarchyKeeper
{
    /// <summary>The slot of the core among the engines.</summary>
    public const int CoreSlot = 6;

    const int FlamesOfEngine = 3;

    /// <summary>The sine of the angle above the horizon, about 17 degrees, up to which the hull hides its engines from ahead. The core is hidden above it.</summary>
    const float HiddenSlope = 0.3f;

    // From an engine and the core to where their units sit, in metres. Pilots and missiles aim there, because the hull hides the parts themselves.
    static readonly Vector3 behindEngine = new(0, 0, -50);
    static readonly Vector3 belowCore = new(0, -25, 0);

    int lastDroneExitIndex;

    // Nodes of the model that its child units take over, by slot.
    [Stored] public Transform core;
    [Stored] public Transform[] engines = [];
    [Stored] public VirtualBarrel[] cannonBatteries = [];
    [Stored] public VirtualBarrel[] missileBatteries = [];
    [Stored] public VirtualBarrel[] laserBatteries = [];
    [Stored] public VirtualBarrel railGun;

    [Stored] public Transform[] droneExit = [];

    /// <summary>The flames, three for each engine.</summary>
    [Stored] public Transform[] engineFlames = [];

    [Stored] public DroneCarrierDestroy? destroyCtrl;

    /// <summary>True while the shield protects the carrier and its parts.</summary>
    public bool IsEnergyShieldOpen => Shield.Exist && Shield.Inst.IsOpen;

    /// <summary>The text key for the marker of an engine or the core. If the hull is in the way, it says from where to attack.</summary>
    /// <param name="eye">The position that the player looks from.</param>
    public string HintFor(UnitManager part, Vector3 eye)
    {
        var way = Vector3.Normalize(Transform.InverseTransformDirection(eye - part.Transform.Position));
        if (part.UnitFlag == CoreSlot) return way.Y > HiddenSlope ? "AttackFromBelow" : "Target";
        return way.Z > 0 && MathF.Abs(way.Y) < HiddenSlope ? "AttackFromBehind" : "Target";
    }

    /// <summary>The start position of the next drone. The exits are used in turn.</summary>
    public (Vector3 Position, Vector3 Angle) GetDroneCoord()
    {
        if (droneExit.Length == 0) return (Transform.Position, Transform.Euler);
        lastDroneExitIndex = (lastDroneExitIndex + 1) % droneExit.Length;
        var exit = droneExit[lastDroneExitIndex];
        return (exit.Position, exit.Euler);
    }

    /// <summary>Raises or lowers the shield, which is created on first use.</summary>
    public void ChangeEnergyShield(bool isOpen)
    {
        if (!Shield.Exist) AppearanceControl.EquipDroneCarrierShield(Transform);
        if (!Shield.Exist) return;
        if (isOpen) Shield.Inst.Open();
        else Shield.Inst.Close();
    }

    /// <summary>Attaches a weapon, an engine or the core to the model. Only air missiles can lock them there.</summary>
    /// <param name="slot">The part's number among those of its kind. Building 6 is the core.</param>
    public override void BindChild(UnitHierarchyKeeper child, int slot)
    {
        if (child.MissileTarget.Exists()) child.MissileTarget.targetType = TargetType.Air;
        switch (child)
        {
            case CannonBatteryHierarchyKeeper cannon: BindBattery(cannon, At(cannonBatteries, slot)); break;
            case MissileBatteryHierarchyKeeper launcher: BindBattery(launcher, At(missileBatteries, slot)); break;
            case NpcBuildingHierarchyKeeper part when slot == CoreSlot: BindPart(part, core, belowCore); break;
            case NpcBuildingHierarchyKeeper part: BindPart(part, At(engines, slot), behindEngine); break;
            case LaserBatteryHierarchyKeeper laser: BindBattery(laser, At(laserBatteries, slot)); break;
            case RailGunBatteryHierarchyKeeper gun: BindBattery(gun, railGun); break;
        }
    }

    /// <summary>
    /// Replaces the carrier with its wreck, and also destroys the remaining turrets, which would otherwise continue to fire from the same place.
    /// </summary>
    public override void DestroyUnit()
    {
        base.DestroyUnit();
        if (IsEnergyShieldOpen) Shield.Inst.Close();
        if (WorldObject.GetComponent<DroneCarrierControl>().OrNull() is { } control) control.Enabled = false; // a wreck doesn't bob
        foreach (var part in WorldObject.GetComponentsInChildren<UnitHierarchyKeeper>())
        {
            if (part == this) continue;
            part.OutOfControl = true;
            part.ResetUnit();
        }

        if (HUDCameraManager.Exist) HUDCameraManager.Inst.Play("AirIntercept_DroneCarrierExplosion", needFadeIn: true, needFadeOut: true, parent: null, scale: 1.8f);
        destroyCtrl.OrNull()?.PlayDestroyed();
    }

    protected override void OnStart()
    {
        destroyCtrl.OrNull()?.WorldObject.SetActive(false);
        if (!Shield.Exist) AppearanceControl.EquipDroneCarrierShield(Transform); // now, because its first use would stall a frame
        for (var i = 0; i < engineFlames.Length; i++) AppearanceControl.EquipDroneCarrierEngine(engines[i / FlamesOfEngine], engineFlames[i]);
    }

    /// <summary>The part in a slot; null for a slot that the carrier lacks, since slots come from the room.</summary>
    T? At<T>(T[] places, int slot) where T : Component
    {
        if ((uint)slot < places.Length) return places[slot];
        Log.Warning($"The drone carrier has no {typeof(T).Name} for slot {slot}.", this);
        return null;
    }

    void BindBattery(BatteryHierarchyKeeper battery, VirtualBarrel? barrel)
    {
        if (!barrel.Exists()) return;
        battery.BindVirtualBarrel(barrel);
        if (!barrel.muzzleTrans.Exists() || !barrel.barrelTrans.Exists()) Log.Error($"炮塔绑定错误 {TransformHelper.GetHierarchy(barrel.Transform)}", this);
    }

    static void BindPart(NpcBuildingHierarchyKeeper part, Transform? place, Vector3 aim)
    {
        if (!place.Exists()) return;
        part.BindBuilding(place);
        part.Transform.Translate(aim);
        place.Translate(-aim); // it stays where it was
    }
}
