namespace Zarn;

/// <summary>The climb-out: the plane pulls up steeply. The camera stays behind, follows only the plane's position, and then swings in after it.</summary>
public class AeroClimbout : BaseAero
{
    const float BackInControl = 18; // degrees that the camera still has to turn
    const float AtRest = 0.01f;

    ClimboutArgs args;
    bool isMasterRotateFinished; // the nose is up and the rig hangs below the plane again
    float rootRotatedX;
    float cameraRotatedX;
    Vector3 camOffsetDelta;
    Vector3 cameraAeroInitPos;

    [PublicApi] public bool canDoNextAerobatic => true;

    /// <summary>Upright it is always the best way out. Upside down it leads towards the ground.</summary>
    public bool HasRoom()
    {
        var tuning = controller.climboutArgs;
        return planeTrans.Up.Y >= 0 || HasRoomToPullUp(tuning.rootAngleX, tuning.rootAngleX_Curve, tuning.totalTime);
    }

    public override void Prepare()
    {
        SendMsgEndingForTrail(AerobaticType.Climbout, 0);
        DetachRig();
        aeroController.OnResetAeroRotate(0.6f);
        args = controller.climboutArgs;
        Begin(args.totalTime, restTime: 0.6f + 3);
        isMasterRotateFinished = false;
        rootRotatedX = 0;
        cameraRotatedX = 0;
        camOffsetDelta = planeTrans.Position - cameraParentTrans.Position;
        cameraAeroInitPos = cameraAeroTrans.LocalPosition;
    }

    public override void Update()
    {
        Count(Time.Delta);
        if (passedTime < animTotalTime)
            Climb();
        else
            BringCameraBack();

        if (!isMasterRotateFinished) CameraFollowPosition();
        MoveMark();
    }

    public override void ResetEnd(bool normalEnd)
    {
        base.ResetEnd(normalEnd);
        RemoveMark();
    }

    public void ResetAfterClimbout()
    {
        controller.setSpecialReset();
        stateRest = true;
    }

    public void CameraFollowPosition() => cameraParentTrans.Position = planeTrans.Position - camOffsetDelta;

    void Climb()
    {
        passedTime = MathF.Min(passedTime + Time.Delta, animTotalTime);
        var t = AnimationPart;
        PitchUp(planeTrans, args.rootAngleX * args.rootAngleX_Curve.Evaluate(t), ref rootRotatedX);
        PitchUp(cameraParentTrans, args.cameraAngleX * args.cameraAngleX_Curve.Evaluate(t), ref cameraRotatedX);

        cameraAeroTrans.LocalPosition = new Vector3(
            cameraAeroTrans.LocalPosition.X,
            args.aeroCameraOffsetY * args.aeroCameraOffsetY_Curve.Evaluate(t) + (1 - t) * cameraAeroInitPos.Y,
            args.aeroCameraOffsetZ * args.aeroCameraOffsetZ_Curve.Evaluate(t) + (1 - t) * cameraAeroInitPos.Z);
        cameraAeroTrans.LocalRotation = Mathx.Slerp(cameraAeroTrans.LocalRotation, Quaternion.Identity, t);

        if (t < 1) return;
        CameraFollowPosition();
        isMasterRotateFinished = true;
        AttachRig();
    }

    void BringCameraBack()
    {
        cameraAeroTrans.LocalPosition = Mathx.Lerp(cameraAeroTrans.LocalPosition, Vector3.Zero, Time.Delta * args.aeroCameraPosFollowSpeed);
        cameraParentTrans.LocalRotation =
            Mathx.Nlerp(cameraParentTrans.LocalRotation, Quaternion.Identity, Time.Delta * args.aeroCameraRotFollowSpeed);
        var left = MathF.Abs(Mathx.DeltaAngle(0, cameraParentTrans.LocalEuler.X));
        if (left < BackInControl && !stateRest) ResetAfterClimbout();
        if (left < AtRest) ResetEnd(true);
    }

    /// <summary>Turns a node up to an angle, given what it has turned already.</summary>
    static void PitchUp(Transform node, float angle, ref float turned)
    {
        node.Rotate(new Vector3(turned - angle, 0, 0));
        turned = angle;
    }
}
