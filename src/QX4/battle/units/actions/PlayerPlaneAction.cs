using Zarn.QX4;

namespace Zarn;

/// <summary>What the local player's plane does. The flight model moves it; here are its values, its energy and its wounds.</summary>
public partial class PlayerPlaneAction : PlaneActionBase
{
    // The way the player holds his device lasts from life to life.
    const string NeutralX = "inputAcceleration_ax";
    const string NeutralZ = "inputAcceleration_az";

    readonly FlySystemParamsSetter paramsSetter = new(new QXFlyCfgDataProvider());
    FlyController flyController;
    ExecuteOrder executeOrder;

    /// <summary>In a manoeuvre.</summary>
    public bool IsAerobatic => flyController.isAerobatic;

    public bool InSpeedUp => flyController.powerState == PowerState.SpeedUp;

    public bool InSpeedDown => flyController.powerState == PowerState.SpeedDown;

    public bool IsAutoPilot => flyController.pilotSystem.isAutoPiloting;

    public bool IsInTutorial => BattleContext.GameMode == GameMode.TUTORIAL;

    public AerobaticType GetActiveAerobaticType() => IsAerobatic ? flyController.aerobaticType : AerobaticType.None;

    public override float GetSpeed() => flyController.powerSystem.currentSpeed + flyController.powerSystem.currentGravitySpeed;

    /// <summary>The weapons that it carries.</summary>
    public PlaneWeaponInfo GetPlaneWeaponInfo() =>
        new(MissilePropertyToAir?.Id ?? 0, MissilePropertyToGround?.Id ?? 0, CannonProperty?.Id ?? 0, DecoyProperty?.Id ?? 0);

    public override void InitUnitAction(UnitManager unitManager, Dictionary<byte, object?> unitData)
    {
        base.InitUnitAction(unitManager, unitData);
        var keeper = (PlayerPlaneHierarchyKeeper)Keeper!;
        (flyController, executeOrder) = (keeper.FlyController, keeper.ExecuteOrder);
        executeOrder.AwakeExecuteOrder();
    }

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        _nowEnergy = PlaneProperty!.MaxEnergy;
        paramsSetter.ApplyArgsFromConfigFile(flyController);
        RefreshFlightValues();

        var tilt = flyController.inputSystem.inputAcceleration;
        if (SGData.Get(NeutralZ) is Vector3 z) tilt.Az = z;
        if (SGData.Get(NeutralX) is Vector3 x) tilt.Ax = x;
        executeOrder.ResetAllAfterBuildUnit();
    }

    public override void DestroyUnit()
    {
        base.DestroyUnit();
        Messenger.Broadcast("MSG_SwitchWatchCamera", MessengerMode.DontRequireListener);

        var tilt = flyController.inputSystem.inputAcceleration;
        SGData.Put(NeutralZ, tilt.Az);
        SGData.Put(NeutralX, tilt.Ax);
        executeOrder.ResetAllAfterDestoryUnit();
    }

    protected override void OnUpdate()
    {
        RecoverEnergy();
        RecoverArmor();
        UpdateEnergyBar();
        RefreshFlightValues();
    }

    /// <summary>A camera that was lent to the plane must not go with it.</summary>
    protected override void OnDestroyed()
    {
        if (CameraManager.Exist && CameraManager.Inst.tempCamera.OrNull() is { } camera && camera.Transform.IsChildOf(Transform))
            camera.Transform.SetParent(CameraManager.Inst.Transform);
    }

    /// <summary>Pilots and skills may change the plane's values at any time.</summary>
    void RefreshFlightValues()
    {
        if (PlaneProperty is not { } plane) return;
        (flyController.planeSpeed, flyController.agility) = (plane.NormalSpeed, plane.RotateSpeed);
        flyController.flyParams.planeRotateSpeed = new Vector2(plane.RotateSpeed);
        paramsSetter.RefreshFlyControlParams(flyController);
    }
}
