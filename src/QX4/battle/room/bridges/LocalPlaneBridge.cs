using Nexo;
using Zarn;
using Zarn.QX4;

/// <summary>The bridge of the local player's plane.</summary>
public class LocalPlaneBridge(PlaneAgent planeAgent, UnitHierarchyKeeper keeper) : PlaneBridge(planeAgent, keeper)
{
    /// <summary>The plane's action; null until the plane is built.</summary>
    public PlayerPlaneAction? PlaneAction => PlayerKeeper.OrNull()?.PlayerPlaneAction;

    PlayerPlaneHierarchyKeeper? PlayerKeeper => Keeper as PlayerPlaneHierarchyKeeper;

    public override bool IsAerobatic() => PlaneAction.OrNull() is { IsAerobatic: true };

    public override bool IsSpeedUp() => PlaneAction.OrNull() is { InSpeedUp: true };

    public override bool IsSpeedDown() => PlaneAction.OrNull() is { InSpeedDown: true };

    public override bool IsAutoPilot() => PlaneAction.OrNull() is { IsAutoPilot: true };

    public override bool IsEnterAnim() => EnterAnimMgr.IsAnimPlaying;

    public override AerobaticType GetActiveAerobaticType() => PlaneAction.OrNull()?.GetActiveAerobaticType() ?? AerobaticType.None;

    public override bool IsDfmFollow() => PlaneAction.OrNull() is { IsDfmFollow: true };

    public override bool IsEnergyProgressLargeThan90() => PlaneAction.OrNull()?.GetEnergyProgress() >= 0.9f;

    public override void RoundReset()
    {
        base.RoundReset();
        if (PlayerKeeper.OrNull() is not { } plane || !PlaneAction.Exists()) return;
        plane.ResetPosition();
        plane.ExecuteOrder.ResetAllAfterDestoryUnit();
    }

    /// <summary>Sets the player's plane, because each life can have another one, and building needs to know which.</summary>
    protected override void OnBuilding() => BattleContext.SetPlayer(WorldObject!, unit.UnitData.Get<PlaneProperty>(CloudMsgKey.UnitProperty)!.Id);
}
