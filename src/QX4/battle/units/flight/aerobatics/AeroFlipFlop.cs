namespace Zarn;

/// <summary>
/// The flip-flop: half a loop and half a roll, after which the plane flies back. The camera swings around it in the other direction. A plane that begins
/// upside down is upright after the half loop, so the camera rolls instead of the plane. Otherwise "Pull up" would lead its pilot into the ground.
/// </summary>
public class AeroFlipFlop : BaseAero
{
    const float BackingSeconds = 3; // in which the camera comes to rest

    FlipFlopArgs args;
    bool cameraDivorced;
    Vector3 rootLastPosition;
    Quaternion initRootRotation;
    Vector3 initCameraAeroLocalPos;
    float cameraRotatedAngle; // about its own vertical
    float cameraRolledAngle;
    bool beginsUpsideDown;
    float lastCameraAeroAngleX;
    bool isBackingZ; // the turn is flown, the camera comes back
    float isBackingZStartTime;

    [PublicApi] public bool canDoNextAerobatic => true;

    /// <summary>True if there is enough height for the turn and for levelling out afterwards. A climbing plane ends it in a dive.</summary>
    public bool HasRoom() => HasRoomToPullUp(180, controller.flipFlopArgs.rootAngleX_Curve, controller.flipFlopArgs.totalTime);

    public override void Prepare()
    {
        rootLastPosition = planeTrans.Position;
        var rig = cameraParentTrans.LocalEuler;
        aeroController.OnResetCameraoffsetTFRot(rig.X, rig.Y, rig.Z, 0.6f, onlyRestX: true);
        cameraDivorced = true;
        DetachRig();
        initRootRotation = planeTrans.Rotation;
        beginsUpsideDown = planeTrans.Up.Y < 0;
        initCameraAeroLocalPos = cameraAeroTrans.LocalPosition;
        ClearAllUsedViriable();
        aeroController.OnResetAeroRotate(0.4f);
        args = controller.flipFlopArgs;
        Begin(args.totalTime, restTime: 0.6f + BackingSeconds);
        aeroController.OnResetFlyControl(animTotalTime);
    }

    public override void Update()
    {
        if (cameraDivorced) updateCameraPosition();
        Count(Time.Delta);
        if (isBackingZ)
            BringCameraBack();
        else if (passedTime < animTotalTime)
            DoFlipFlop();

        MoveMark();
    }

    public override void ResetEnd(bool normalEnd)
    {
        ClearAllUsedViriable();
        aeroController.OnStopResetCameraAero();
        if (normalEnd) cameraAeroTrans.LocalPosition = Vector3.Zero;
        base.ResetEnd(normalEnd);
        RemoveMark();
    }

    /// <summary>Returns control to the player, who continues smoothly from the new attitude.</summary>
    public void ResetAfterFlipFlop()
    {
        controller.flySystem.Reset();
        controller.followSystem.RestVelocity();
        controller.flySystem.RestVelocity();
        controller.followSystem.ResetToCurrent();
        controller.flySystem.ResetToCurrent();
        controller.SoftenLimits();
        controller.inputSystem.Reset();
        controller.setSpecialReset();
    }

    public void updateCameraPosition()
    {
        cameraParentTrans.Position += planeTrans.Position - rootLastPosition;
        rootLastPosition = planeTrans.Position;
    }

    void DoFlipFlop()
    {
        passedTime = MathF.Min(passedTime + Time.Delta, animTotalTime);
        if (passedTime >= animTotalTime)
        {
            (isBackingZ, isBackingZStartTime) = (true, Time.Now);
            if (FightOperateController.Exist) FightOperateController.Inst.PlaySpecialMoveAudioClip("SpecialMove_BackRoll2");
        }

        var t = AnimationPart;
        var roll = HalfTurn(args.rootAngleZ_Curve, t);
        planeTrans.Rotation = initRootRotation * Mathx.Euler(HalfTurn(args.rootAngleX_Curve, t) * -1, 0, beginsUpsideDown ? 0 : roll);

        var (rigTurn, rigRoll) = (-HalfTurn(args.cameraAngleY_Curve, t), beginsUpsideDown ? roll : 0);
        cameraParentTrans.Rotate(new Vector3(0, 0, -cameraRolledAngle));
        cameraParentTrans.Rotate(new Vector3(0, rigTurn - cameraRotatedAngle, 0));
        cameraParentTrans.Rotate(new Vector3(0, 0, rigRoll));
        (cameraRotatedAngle, cameraRolledAngle) = (rigTurn, rigRoll);

        cameraAeroTrans.LocalPosition = (1 - t) * initCameraAeroLocalPos + new Vector3(
            args.aeroCameraOffsetX * args.aeroCameraOffsetX_Curve.Evaluate(t),
            args.aeroCameraOffsetY * args.aeroCameraOffsetY_Curve.Evaluate(t),
            args.aeroCameraOffsetZ * args.aeroCameraOffsetZ_Curve.Evaluate(t));

        var pitch = args.cameraAeroAngleX * Mathx.Clamp01(args.cameraAeroAngleX_Curve.Evaluate(t));
        cameraAeroTrans.Rotate(new Vector3(pitch - lastCameraAeroAngleX, 0, 0));
        lastCameraAeroAngleX = pitch;
    }

    void BringCameraBack()
    {
        if (cameraDivorced)
        {
            cameraDivorced = false;
            AttachRig();
            aeroController.OnResetAeroRotate(0.6f);
            var rig = cameraParentTrans.LocalEuler;
            aeroController.OnResetCameraoffsetTFRot(rig.X, rig.Y, rig.Z, 0.6f, onlyRestX: false);
            aeroController.OnResetCameraAero(BackingSeconds, EasingUtils.EaseType.easeOutQuint);
        }

        if (!stateRest)
        {
            SendMsgEndingForTrail(controller.aerobaticType, 0);
            stateRest = true;
            ResetAfterFlipFlop();
        }

        if (Time.Now - isBackingZStartTime >= BackingSeconds) ResetEnd(true);
    }

    void ClearAllUsedViriable()
    {
        isBackingZ = false;
        cameraRotatedAngle = 0;
        cameraRolledAngle = 0;
        lastCameraAeroAngleX = 0;
    }

    static float HalfTurn(AnimationCurve curve, float t) => 180 * Mathx.Clamp01(curve.Evaluate(t));
}
