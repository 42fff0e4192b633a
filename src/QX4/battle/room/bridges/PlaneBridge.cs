using Nexo;
using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

/// <summary>The bridge of a plane. Only the local player's plane has a flight state to report.</summary>
public class PlaneBridge(PlaneAgent planeAgent, UnitHierarchyKeeper keeper) : OffensiveUnitBridge(planeAgent, keeper)
{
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

    /// <summary>An AI pilot banks the model inside its root, whereas a mirror's root gets the whole rotation. A former master would show the bank twice.</summary>
    public void MoveBankToRoot()
    {
        if (Model == Root) return;
        SetRotation(Rotation);
        Model!.LocalRotation = Quaternion.Identity;
    }

    /// <summary>A seat's plane is what its player says. One that this game does not know is shown as the first fighter, or it would fight unseen.</summary>
    protected override void OnBuilding()
    {
        if (_unit is not PlayerAgent || _unit.UnitData.SafeGet<PlaneProperty>(CloudMsgKey.UnitProperty) is not { } plane) return;
        if (CfgDataCollection.GetPlaneMiscCfgData().HasPlane(plane.Id)) return;
        RoomClient.Dropped.Add("the id of an unknown plane");
        (plane.Id, plane.CoatId) = (PlaneEtcInfoCfgData.DefaultPlaneId, 0);
    }
}
