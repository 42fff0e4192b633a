using UIBinding;

namespace Zarn;

/// <summary>The data on a weapon's button: ammunition, reload progress or heat, and whether it is useful now.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class WeaponReadings : VistaMonoContext
{
    /// <summary>The button, whose action determines the weapon.</summary>
    [Stored] public BattleButton Button;

    readonly IntProperty _privateStockProperty = new();
    readonly BoolProperty _privateIsEndlessProperty = new();
    readonly BoolProperty _privateIsReadyProperty = new(true);
    readonly BoolProperty _privateIsAdvisedProperty = new();

    // From 0 to 1: the cannon's heat, or the reload of a pylon on each side.
    readonly FloatProperty _privateLeftProperty = new();
    readonly FloatProperty _privateRightProperty = new();

    int weaponId;

    protected override void OnLateUpdate()
    {
        if (FightOperateController.Inst.playerPlaneAction.OrNull() is not { } plane) return;
        switch (Button.Action)
        {
            case PilotAction.Cannon when plane.CannonProperty is { } cannon:
                ShowStock(plane, cannon.Id, cannon.Count);
                Show(!plane.IsCannonCooling, plane.IsCannonFiring, plane.IsCannonCooling ? 1 - plane.CannonCoolingProgress : plane.GetCannonProgress());
                break;
            case PilotAction.Missile when plane.MissilePropertyToAir is { } missile:
                ShowStock(plane, missile.Id, missile.Count);
                Show(plane.IsMissileReady(), plane.LockedTarget.Exists(), plane.GetMissileReloadProgress(isLeft: true), plane.GetMissileReloadProgress(isLeft: false));
                break;
            case PilotAction.GroundMissile when plane.MissilePropertyToGround is { } missile:
                ShowStock(plane, missile.Id, missile.Count);
                Show(plane.IsMissileGrReady(), plane.GroundMissileLockedTarget.Exists(),
                    plane.GetMissileGrReloadProgress(isLeft: true), plane.GetMissileGrReloadProgress(isLeft: false));
                break;
            case PilotAction.Decoy when plane.DecoyProperty is { } decoy:
                ShowStock(plane, decoy.Id, decoy.Count);
                Show(plane.IsDecoyReady(), plane.UnitManager.IsLockedByMissile, plane.GetDecoyReloadProgress());
                break;
            case PilotAction.DogFight:
                Show(plane.CanDFM || DFMStateMachine.IsRunning, isAdvised: true, 0);
                break;
        }
    }

    /// <summary>Shows how many shots are left. Scripts know which weapons are free; they are asked once for each weapon.</summary>
    void ShowStock(PlayerPlaneAction plane, int id, int count)
    {
        if (id != weaponId) _privateIsEndlessProperty.SetValue(plane.IsInTutorial || CfgDataAdapter.IsFreeWeapon(id));
        weaponId = id;
        _privateStockProperty.SetValue(Math.Max(count, 0));
    }

    void Show(bool isReady, bool isAdvised, float left, float right = 0)
    {
        _privateIsReadyProperty.SetValue(isReady);
        _privateIsAdvisedProperty.SetValue(isReady && isAdvised);
        _privateLeftProperty.SetValue(left);
        _privateRightProperty.SetValue(right);
    }
}
