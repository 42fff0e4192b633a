/*
 * Ties the local player's plane to its flight controller, weapons and HUD. InitUnitAction must run
 * first, because it takes from the keeper the controllers that the other methods use. BuildUnit
 * then sets up each life, OnUpdate advances targeting, weapons, recovery and flight values, and
 * DestroyUnit clears the combat state. Button presses arrive as messages, between OnCreated and
 * OnDestroyed. The tilt outlives the plane in SGData, where DestroyUnit writes it and BuildUnit
 * reads it.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>The behaviour of the local player's plane: weapons, energy and damage. The flight model moves it.</summary>
public partial class PlayerPlaneAction : PlaneActionBase
{
    // The way the player holds his device lasts from life to life.
    const string NeutralX = "inputAcceleration_ax";
    const string NeutralZ = "inputAcceleration_az";

    readonly FlySystemParamsSetter paramsSetter = new(new QXFlyCfgDataProvider());
    PlayerPlaneHierarchyKeeper keeper;
    FlyController flyController;
    ExecuteOrder executeOrder;

    /// <summary>True during a manoeuvre.</summary>
    public bool IsAerobatic => flyController.isAerobatic;

    public bool InSpeedUp => flyController.powerState == PowerState.SpeedUp;

    public bool InSpeedDown => flyController.powerState == PowerState.SpeedDown;

    public bool IsAutoPilot => flyController.pilotSystem.isAutoPiloting;

    public bool IsInTutorial => BattleContext.GameMode == GameMode.TUTORIAL;

    public override bool IsComingIn => !keeper.PlayerEnterAnimTrigger.IsFinished;

    /// <summary>
    /// The controller's own field counts only during a manoeuvre; outside one the answer is None,
    /// whatever the field still holds.
    /// </summary>
    public AerobaticType GetActiveAerobaticType() => IsAerobatic ? flyController.aerobaticType : AerobaticType.None;

    public override float GetSpeed() => flyController.powerSystem.currentSpeed + flyController.powerSystem.currentGravitySpeed;

    public override void InitUnitAction(UnitManager unitManager, Dictionary<byte, object?> unitData)
    {
        base.InitUnitAction(unitManager, unitData);
        keeper = (PlayerPlaneHierarchyKeeper)Keeper!;
        (flyController, executeOrder) = (keeper.FlyController, keeper.ExecuteOrder);
        (dfmStateMachine, targetLockerManager) = (keeper.DFMStateMachine, keeper.TargetLockerManager);
        if (dfmStateMachine.Exists()) dfmStateMachine.PlayerPlaneAction = this;
        executeOrder.AwakeExecuteOrder();
    }

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        // Relies on PlaneProperty being set once the base call returns. The revive flag isn't
        // checked here, so a revived plane also starts with full energy.
        nowEnergy = PlaneProperty!.MaxEnergy;
        RefreshTargetLockerManagerPara();
        // The configuration goes in first, so that the plane's own speed and agility, written by
        // the next call, have the last word.
        paramsSetter.ApplyArgsFromConfigFile(flyController);
        RefreshFlightValues();

        var tilt = flyController.inputSystem.inputAcceleration;
        // If nothing has been stored yet, the pattern doesn't match and the input system keeps the
        // tilt it has.
        if (SGData.Get(NeutralZ) is Vector3 z) tilt.Az = z;
        if (SGData.Get(NeutralX) is Vector3 x) tilt.Ax = x;
        executeOrder.ResetAllAfterBuildUnit();

        SwitchWeapon();
        ResetCannonHeat();
        lastFireDecoyTime = LongAgo;
        BoardPilot();
    }

    public override void DestroyUnit()
    {
        base.DestroyUnit();
        ReleaseCannon();
        ResetCannonHeat();
        lastFireDecoyTime = LongAgo;
        lockAirTargets.Clear();
        allAirTargets.Clear();
        HudPilotStatusMgr.ClearBubble();
        Messenger.Broadcast("MSG_SwitchWatchCamera", MessengerMode.DontRequireListener);

        var tilt = flyController.inputSystem.inputAcceleration;
        // Saved before the reset below, so that the stored tilt is the one the player flew with,
        // whatever the reset changes.
        SGData.Put(NeutralZ, tilt.Az);
        SGData.Put(NeutralX, tilt.Ax);
        executeOrder.ResetAllAfterDestoryUnit();
    }

    protected override void OnCreated()
    {
        Messenger<bool>.AddListener("CannonPress", CannonPress);
        Messenger.AddListener("MissileFire1", MissileFireWithAirMissile);
        Messenger.AddListener("MissileFire2", MissileFireWithGrMissile);
        Messenger.AddListener("DecoyFire", OnDecoyFire);
        Messenger.AddListener("DfmBtn", OnDfmButton);
        Messenger<UnitManager>.AddListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
    }

    protected override void OnUpdate()
    {
        SearchTargetLikeLocker();
        ChangeGlobalTargetLikeLocker();
        CannonFire();
        RecoverCannonLeftTime();
        RecoverEnergy();
        RecoverArmor();
        UpdateEnergyBar();
        ReloadMissile();
        UpdatePilot();
        RefreshFlightValues();
    }

    /// <summary>
    /// Mirrors OnCreated: a listener added there must be removed here under the same message and
    /// type, or the messenger would go on calling a destroyed plane.
    /// </summary>
    protected override void OnDestroyed()
    {
        Messenger<bool>.RemoveListener("CannonPress", CannonPress);
        Messenger.RemoveListener("MissileFire1", MissileFireWithAirMissile);
        Messenger.RemoveListener("MissileFire2", MissileFireWithGrMissile);
        Messenger.RemoveListener("DecoyFire", OnDecoyFire);
        Messenger.RemoveListener("DfmBtn", OnDfmButton);
        Messenger<UnitManager>.RemoveListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);

        // A camera that was lent to the plane must not be destroyed with it.
        if (CameraManager.Exist && CameraManager.Inst.tempCamera.OrNull() is { } camera && camera.Transform.IsChildOf(Transform))
            camera.Transform.SetParent(CameraManager.Inst.Transform);
    }

    /// <summary>How much of a wait has passed, from 0 to 1.</summary>
    static float Progress(float startTime, float seconds) => seconds > 0 ? Mathx.Clamp01((Time.Now - startTime) / seconds) : 1;

    /// <summary>Reads the plane's flight values again. Pilots and skills may change them at any time.</summary>
    void RefreshFlightValues()
    {
        // Without a property, as before the unit is built, the controller keeps its values.
        if (PlaneProperty is not { } plane) return;
        (flyController.planeSpeed, flyController.agility) = (plane.NormalSpeed, plane.RotateSpeed);
        // One rotation speed serves both axes: 60 becomes (60, 60).
        flyController.flyParams.planeRotateSpeed = new Vector2(plane.RotateSpeed);
        // Comes last, since the setter is handed the controller with the new values already in it.
        paramsSetter.RefreshFlyControlParams(flyController);
    }
}
