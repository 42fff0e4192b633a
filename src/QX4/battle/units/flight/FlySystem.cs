namespace Zarn;

/// <summary>Turns the plane with the stick and banks its model.</summary>
public class FlySystem
{
    const float LevelPitch = 35; // degrees
    const float LevelRoll = 5;

    public Transform planeTrans;
    public Transform modelTrans;
    public Transform cameraTransParent;
    public FlyController controller;
    public FlyParams flyParams;

    /// <summary>Current turn rates in degrees per second: x is pitch, y yaw.</summary>
    public Vector2 currentRotateSpeed;

    // Turning in the world, in degrees a second about each axis: what the stick asks for, and what has come of it.
    public Vector3 targetDirection;
    public Vector3 currentDirection;

    public Vector3 modelLocalAngle;
    public float targetLocalZ;
    Vector3 directionVelocity;
    Vector3 modelRotateVelocity;

    /// <summary>True if the plane should turn about the world's vertical axis; otherwise it turns about its own.</summary>
    public static bool IsNearLevel(Vector3 angles) =>
        MathF.Abs(Mathx.DeltaAngle(angles.X, 0)) < LevelPitch && MathF.Abs(Mathx.DeltaAngle(angles.Z, 0)) < LevelRoll;

    public void Init(FlyController controller)
    {
        this.controller = controller;
        planeTrans = controller.planeTrans;
        modelTrans = controller.modelTrans;
        cameraTransParent = controller.cameraParentTrans;
        flyParams = controller.flyParams;
    }

    /// <param name="rotateSpeed">Degrees a second at full stick.</param>
    public void PlaneRotate(Vector2 input, Vector2 rotateSpeed)
    {
        currentRotateSpeed = new Vector2(
            Sign(input.X) * rotateSpeed.X * input.X * input.X,
            Sign(input.Y) * rotateSpeed.Y * flyParams.animationClip.Evaluate(MathF.Abs(input.Y)));
        UpdateCurrentDirection(
            Vector3.UnitY * currentRotateSpeed.Y, planeTrans.Up * currentRotateSpeed.Y, planeTrans.Right * currentRotateSpeed.X);

        var turn = currentDirection * Time.SmoothDelta;
        planeTrans.Rotate(turn, inWorld: true);
        if (!cameraTransParent.Parent.Exists()) cameraTransParent.Rotate(turn, inWorld: true);
    }

    public void UpdateCurrentDirection(Vector3 inertialUpInWorld, Vector3 localUpInWorld, Vector3 localRightInWorld)
    {
        targetDirection = (IsNearLevel(planeTrans.Euler) ? inertialUpInWorld : localUpInWorld) + localRightInWorld;
        currentDirection = Mathx.SmoothDamp(currentDirection, targetDirection, ref directionVelocity, controller.directionSmoothTime, Time.Delta);
    }

    /// <param name="rotateSpeedZ">Degrees a second of the fastest roll.</param>
    public void ModelRotate(Vector2 input, float rotateSpeedZ)
    {
        var (turn, pitch) = (MathF.Abs(input.Y), MathF.Abs(input.X));
        var angles = modelTrans.LocalEuler;

        var bank = -Sign(input.Y) * flyParams.modelRotateValueCurveZ.Evaluate(turn) * controller.modelMaxAngleZ;
        targetLocalZ = Mathx.SmoothDamp(targetLocalZ, bank, ref modelRotateVelocity.Z, flyParams.modelRotateZDelay, Time.Delta);
        var missing = Mathx.DeltaAngle(angles.Z, targetLocalZ);
        modelLocalAngle.Z = angles.Z + MathF.CopySign(MathF.Min(RollStep(MathF.Abs(missing), rotateSpeedZ), MathF.Abs(missing)), missing);

        var yaw = Sign(input.Y) * flyParams.modelRotateValueCurveY.Evaluate(turn) * flyParams.modelMaxAngleY;
        modelLocalAngle.Y = Mathx.SmoothDampAngle(angles.Y, yaw, ref modelRotateVelocity.Y, flyParams.modelRotationTime.Y, Time.Delta);

        var most = input.X < 0 ? controller.modelUpMaxAngleX : controller.modelDownMaxAngleX;
        var nose = Sign(input.X) * most * flyParams.modelRotateValueCurveX.Evaluate(pitch);
        modelLocalAngle.X = Mathx.SmoothDampAngle(angles.X, nose, ref modelRotateVelocity.X, flyParams.modelRotationTime.X, Time.Delta);

        modelTrans.LocalEuler = modelLocalAngle;
    }

    public void Reset() => (currentRotateSpeed, modelLocalAngle) = (default, default);

    public void RestVelocity() => (modelRotateVelocity, directionVelocity) = (default, default);

    /// <summary>Continues from the current attitude.</summary>
    public void ResetToCurrent() => (modelLocalAngle, currentDirection) = (modelTrans.LocalEuler, default);

    static float Sign(float value) => value >= 0 ? 1 : -1;

    /// <summary>Degrees by which the model rolls in this frame. The more bank is missing, the faster it rolls.</summary>
    float RollStep(float missing, float rotateSpeedZ)
    {
        var share = missing / flyParams.modelAngleDeltaThresholdZ;
        var speed = flyParams.modelRotateSpeedCurveZ.Evaluate(Mathx.Clamp01(share)) * MathF.Max(1, share);
        return MathF.Abs(Time.Delta * speed * rotateSpeedZ);
    }
}
