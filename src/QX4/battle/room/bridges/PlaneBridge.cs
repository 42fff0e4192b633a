using Nexo;
using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

/// <summary>The bridge of planes. Only the local player's plane reports a flight state.</summary>
public class PlaneBridge(PlaneAgent planeAgent, UnitHierarchyKeeper keeper) : OffensiveUnitBridge(planeAgent, keeper)
{
    [PublicApi]
    public virtual bool IsAerobatic() => false;

    public virtual bool IsSpeedUp() => false;

    public virtual bool IsSpeedDown() => false;

    public virtual bool IsAutoPilot() => false;

    public virtual bool IsEnterAnim() => false;

    public virtual AerobaticType GetActiveAerobaticType() => AerobaticType.None;

    public virtual bool IsDfmFollow() => false;

    public virtual bool IsEnergyProgressLargeThan90() => false;

    public bool IsLockByMissile() => UnitManager.Exists() && UnitManager.IsLockedByMissile;

    public void SetAutoPilot(bool isAutoPilot) => (Keeper as AIPlaneHierarchyKeeper).OrNull()?.SetAutoPilot(isAutoPilot);

    public void DecoyFire(Table content) => Shooter.OrNull()?.DecoyFire(content);

    public void ReleaseColorSmoke(Table content) => Shooter.OrNull()?.ReleaseColorSmoke(content);

    public void SwitchWeapon(Table content) => UnitManager.OrNull()?.SwitchWeapon(content);

    /// <summary>
    /// Moves the bank angle from the model to the root. AI pilots bank the model, while a mirror's root has the whole rotation, so a former master
    /// would otherwise show it twice.
    /// </summary>
    public void MoveBankToRoot()
    {
        if (Model == Root) return;
        SetRotation(Rotation);
        Model!.LocalRotation = Quaternion.Identity;
    }

    /// <summary>Replaces a plane that this game doesn't know with the first fighter. Otherwise it would be invisible.</summary>
    protected override void OnBuilding()
    {
        if (unit is not PlayerAgent || unit.UnitData.SafeGet<PlaneProperty>(CloudMsgKey.UnitProperty) is not { } plane) return;
        if (CfgDataCollection.GetPlaneMiscCfgData().HasPlane(plane.Id)) return;
        RoomClient.Dropped.Add("the id of an unknown plane");
        (plane.Id, plane.CoatId) = (PlaneEtcInfoCfgData.DefaultPlaneId, 0);
    }
}
