using UIBinding;
using Zarn.QX4;

namespace Zarn;

/// <summary>The data on the player's hit points for the battle's page, and whether less common buttons are useful now.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class CombatReadings : VistaMonoContext
{
    const float LowArmour = 0.35f;
    const float DrainPerSecond = 0.25f;
    const float SecondsToTellOrders = 30; // at a desk, in each battle; the pause tells them, too

    /// <summary>Whether weapons are shown. Ring and landing courses are flown without any.</summary>
    readonly BoolProperty _privateIsArmedProperty = new();

    readonly BoolProperty _privateHasKeysProperty = new();

    /// <summary>Whether the button for looking around is shown: in the cockpit, on touch screens.</summary>
    readonly BoolProperty _privateHasEyeButtonProperty = new();

    readonly IntProperty _privateHitPointsProperty = new();
    readonly FloatProperty _privateArmourProperty = new(1);

    /// <summary>The armour bar's trailing part. It follows the armour slowly and so shows what the last hit has cost.</summary>
    readonly FloatProperty _privateArmourBeforeProperty = new(1);

    readonly BoolProperty _privateIsArmourLowProperty = new();
    readonly BoolProperty _privateHasGroundTargetsProperty = new();
    readonly BoolProperty _privateIsInCockpitProperty = new();

    // At a desk, the buttons of the rarer commands only teach their keys.
    readonly BoolProperty _privateNeedsNextTargetProperty = new();
    readonly BoolProperty _privateNeedsMissileCameraProperty = new();
    readonly BoolProperty _privateNeedsOrderAttackProperty = new();
    readonly BoolProperty _privateNeedsOrderCoverProperty = new();
    readonly BoolProperty _privateNeedsOrderGatherProperty = new();

    /// <summary>The remaining time, from 1 to 0, for which a manoeuvre blocks a change of view.</summary>
    readonly FloatProperty _privateViewBlockProperty = new();

    float orderSeconds; // since the player has had wingmen to give orders to

    /// <summary>True if there are living enemies on the ground or in the air.</summary>
    public static bool HasEnemies(bool onGround)
    {
        foreach (var unit in BattleContext.GetAllUnits())
            if (unit.Exists() && !unit.IsMyself && unit.IsGroundOrSeaUnit == onGround && !BattleContext.IsPlayerTeamate(unit.Camp))
                return true;

        return false;
    }

    protected override void OnLateUpdate()
    {
        _privateIsArmedProperty.SetValue(BattleContext.GameMode is not (GameMode.CareerN or GameMode.CareerR));
        _privateHasKeysProperty.SetValue(Host.IsDesktop);
        var isInCockpit = CameraManager.IsCameraActive(CameraType.EngineRoomCam);
        _privateIsInCockpitProperty.SetValue(isInCockpit);
        _privateHasEyeButtonProperty.SetValue(!Host.IsDesktop && isInCockpit);
        if (FightOperateController.Inst.playerPlaneAction.OrNull() is not { } plane) return;

        var armour = plane.GetHpProgress();
        _privateHitPointsProperty.SetValue((int)MathF.Ceiling(MathF.Max(plane.HP, 0)));
        _privateArmourProperty.SetValue(armour);
        _privateArmourBeforeProperty.SetValue(MathF.Max(armour, _privateArmourBeforeProperty.GetValue() - DrainPerSecond * Time.Delta));
        _privateIsArmourLowProperty.SetValue(armour < LowArmour);
        _privateHasGroundTargetsProperty.SetValue(HasEnemies(onGround: true));
        ShowRareCommands(plane);
        _privateViewBlockProperty.SetValue(FightOperateController.Inst.BlockCameraChangeProgress);
    }

    /// <summary>At a desk, the keys of the orders to wingmen are taught first, and only then those of the others.</summary>
    void ShowRareCommands(PlayerPlaneAction plane)
    {
        if (WingmanOrders.CanGive) orderSeconds += Time.Delta;
        var tellsOrders = WingmanOrders.CanGive && (!Host.IsDesktop || orderSeconds < SecondsToTellOrders);
        var attack = NeedsButton(PilotAction.OrderAttack);
        var cover = NeedsButton(PilotAction.OrderCover);
        var gather = NeedsButton(PilotAction.OrderGather);
        _privateNeedsOrderAttackProperty.SetValue(tellsOrders && attack);
        _privateNeedsOrderCoverProperty.SetValue(tellsOrders && cover);
        _privateNeedsOrderGatherProperty.SetValue(tellsOrders && gather);

        var hasRoom = !Host.IsDesktop || !(tellsOrders && (attack || cover || gather));
        _privateNeedsNextTargetProperty.SetValue(hasRoom && NeedsButton(PilotAction.NextTarget) && plane.CanChangeAirMissileGlobalTarget());
        _privateNeedsMissileCameraProperty.SetValue(hasRoom && NeedsButton(PilotAction.MissileCamera) && HasMissileInFlight(plane.UnitManager));
    }

    static bool NeedsButton(PilotAction action) => !Host.IsDesktop || !KeyPractice.Knows(action);

    static bool HasMissileInFlight(UnitManager player)
    {
        foreach (var missile in BattleContext.GetMissileList())
            if (missile.Attacker == player)
                return true;

        return false;
    }
}
