namespace Zarn;

/// <summary>Two rolls to the side, during which the player can steer. The camera swings outwards and back.</summary>
public class AeroHorizRoll : BaseAero
{
    const float TurningUntil = 0.9f; // parts of the animation
    const float BackInControlFrom = 0.6f;
    const float SettlingFrom = 0.5f;
    const float SettledWithin = 0.05f; // metres
    const float AtRest = 0.001f;
    const float LongestRest = 3; // seconds

    /// <summary>Sideways speed in metres per second, positive to the right.</summary>
    public float leftSpeed;

    HorizRollArgs args;
    float side; // 1 to the left, -1 to the right
    float horizInitSpeed;
    bool isSendEndMsg; // and the model's turns are complete
    Vector3 aeroRotateInitAngles;
    Vector3 cameraAeroInitPos;
    Vector3 cameraAeroInitAngles;
    Vector3 cameraInitPositionVelocity;
    Vector3 lastCameraAeroLocalPos;
    bool isEndingCameraAeroLocalPos;
    Vector3 endingCameraAeroLocalPosVelocity;
    Vector3 maxEndingCameraAeroLocalPosSpeed;

    public override void Prepare()
    {
        args = controller.horizRollArgs;
        Begin(args.totalTime, restTime: 3 + 1.5f);
        side = controller.aerobaticType == AerobaticType.RollLeft ? 1 : -1;
        horizInitSpeed = leftSpeed = -side * args.horizonFullSpeed;

        (aeroRotateInitAngles, cameraAeroInitAngles) = (modelAeroTrans.LocalEuler, cameraAeroTrans.LocalEuler);
        aeroRotateInitAngles.Z = Mathx.DeltaAngle(0, aeroRotateInitAngles.Z);
        cameraAeroInitPos = lastCameraAeroLocalPos = cameraAeroTrans.LocalPosition;
        cameraAeroInitAngles.Y = Mathx.DeltaAngle(0, cameraAeroInitAngles.Y);
        (isSendEndMsg, isEndingCameraAeroLocalPos) = (false, false);
        cameraInitPositionVelocity = default;
        endingCameraAeroLocalPosVelocity = default;
        maxEndingCameraAeroLocalPosSpeed = default;

        var rig = cameraParentTrans.LocalEuler;
        aeroController.OnResetCameraoffsetTFRot(rig.X, rig.Y, rig.Z, 1.5f, onlyRestX: true);
    }

    public override void Update() => DoPlayerHorizonRoll();

    public override void ResetEnd(bool normalEnd)
    {
        leftSpeed = 0;
        base.ResetEnd(normalEnd);
    }

    public void ResetCameraAeroTrans() => (cameraAeroTrans.LocalPosition, cameraAeroTrans.LocalRotation) = (Vector3.Zero, Quaternion.Identity);

    /// <summary>The whole step of a frame: scripts replace it under this name.</summary>
    void DoPlayerHorizonRoll()
    {
        planeTrans.Translate(new Vector3(leftSpeed * Time.Delta, 0, 0));
        if (isEndingCameraAeroLocalPos) SettleCamera();
        Count(Time.Delta);
        if (passedTime < animTotalTime)
            Roll();
        else
            ComeToRest();

        lastCameraAeroLocalPos = cameraAeroTrans.LocalPosition;
    }

    void Roll()
    {
        passedTime = MathF.Min(passedTime + Time.Delta, animTotalTime);
        var t = AnimationPart;
        if (t < TurningUntil) TurnModel(t);
        if (!isEndingCameraAeroLocalPos) SwingCamera(t);
        if (t < TurningUntil) TurnCamera(t);
        leftSpeed = args.horizSpeed_Curve.Evaluate(t) * horizInitSpeed;

        if (t > BackInControlFrom && !stateRest)
        {
            stateRest = true;
            controller.setSpecialReset();
        }

        if (t < TurningUntil || isSendEndMsg) return;
        isSendEndMsg = true;
        TurnModel(1); // without this the rest of an earlier bank would stay
        TurnCamera(1);
        SendMsgEndingForTrail(controller.aerobaticType, 3);
    }

    void TurnModel(float t) =>
        modelAeroTrans.LocalEuler = aeroRotateInitAngles with
        {
            Z = side * 720 * args.planeAngleZ_Curve.Evaluate(t) + (1 - t) * aeroRotateInitAngles.Z,
        };

    void TurnCamera(float t) =>
        cameraAeroTrans.LocalEuler = cameraAeroTrans.LocalEuler with
        {
            Y = -side * args.cameraAeroAngleY * args.cameraAeroAngleY_Curve.Evaluate(t) + (1 - t) * cameraAeroInitAngles.Y,
        };

    void SwingCamera(float t)
    {
        cameraAeroInitPos = Mathx.SmoothDamp(cameraAeroInitPos, Vector3.Zero, ref cameraInitPositionVelocity, 1, Time.Delta);
        var aside = side * MathF.Abs(args.aeroCameraOffsetX) + cameraTrans.LocalPosition.X;
        var place = new Vector3(
            aside * args.aeroCameraOffsetX_Curve.Evaluate(t) + cameraAeroInitPos.X,
            (1 - t) * cameraAeroTrans.LocalPosition.Y,
            args.aeroCameraOffsetZ * args.aeroCameraOffsetZ_Curve.Evaluate(t) + cameraAeroInitPos.Z);
        cameraAeroTrans.LocalPosition = place;

        if (t <= SettlingFrom || MathF.Abs(place.X) > SettledWithin || MathF.Abs(place.Z) > SettledWithin) return;
        isEndingCameraAeroLocalPos = true;
        endingCameraAeroLocalPosVelocity = (place - lastCameraAeroLocalPos) / Time.Delta * 0.2f;
        maxEndingCameraAeroLocalPosSpeed = Vector3.Abs(endingCameraAeroLocalPosVelocity);
    }

    void SettleCamera()
    {
        var place = cameraAeroTrans.LocalPosition;
        ref var velocity = ref endingCameraAeroLocalPosVelocity;
        var most = maxEndingCameraAeroLocalPosSpeed;
        cameraAeroTrans.LocalPosition = new Vector3(
            Mathx.SmoothDamp(place.X, 0, ref velocity.X, LongestRest, Time.Delta, most.X),
            Mathx.SmoothDamp(place.Y, 0, ref velocity.Y, LongestRest, Time.Delta, most.Y),
            Mathx.SmoothDamp(place.Z, 0, ref velocity.Z, LongestRest, Time.Delta, most.Z));
    }

    /// <summary>Ends the roll once the camera is back, or after some time wherever it is.</summary>
    void ComeToRest()
    {
        passedTime += Time.Delta;
        if (MathF.Abs(cameraAeroTrans.LocalPosition.X) >= AtRest && passedTime < animTotalTime + LongestRest) return;
        ResetCameraAeroTrans();
        modelAeroTrans.LocalRotation = Quaternion.Identity;
        ResetEnd(true);
    }
}
