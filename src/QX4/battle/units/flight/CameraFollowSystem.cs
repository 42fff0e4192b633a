namespace Zarn;

/// <summary>Moves the camera sideways in turns, and back and forth with the speed.</summary>
public class CameraFollowSystem
{
    public Transform cameraTrans;
    public FlyController controller;
    public FlyParams flyParams;
    public Vector3 cameraLocalPosition;
    public Vector3 cameraLocalAngle;
    public float speedUpStartTime;
    Vector3 cameraZoomVelocity;
    float cameraRotateXVelocity;

    public void Init(FlyController controller)
    {
        this.controller = controller;
        cameraTrans = controller.cameraTrans;
        flyParams = controller.flyParams;
    }

    public void CameraFollow(Vector2 input, PowerState powerState)
    {
        cameraLocalAngle = cameraTrans.LocalEuler with { X = cameraLocalAngle.X };
        SetCameraPositionX(input);
        SetCameraPositionZ(powerState);
        ApplyCameraData();
    }

    public void SetCameraPositionX(Vector2 input)
    {
        var slide = MathF.CopySign(flyParams.cameraPositionValueCurveX.Evaluate(MathF.Abs(input.Y)) * controller.cameraMaxPositionX, input.Y);
        cameraLocalPosition.X = Smooth(cameraLocalPosition.X, slide, ref cameraZoomVelocity.X, flyParams.cameraPositionTime.X);
    }

    public void SetCameraPositionZ(PowerState powerState)
    {
        if (powerState == PowerState.SpeedUp)
        {
            var back = flyParams.CameraSpeedUpCurve.Evaluate((Time.Now - speedUpStartTime) / flyParams.cameraSpeedUpTime);
            var target = MathF.Max(back * flyParams.cameraSpeedUpPositionZ, flyParams.cameraSpeedUpPositionZ);
            cameraZoomVelocity.Z = 0;
            cameraLocalPosition.Z += (target - cameraLocalPosition.Z) / 2;
            return;
        }

        var (place, seconds) = powerState switch
        {
            PowerState.SpeedDown => (flyParams.cameraSpeedDownPositionZ, flyParams.cameraSpeedDownTime),
            PowerState.AdjustFromSpeedDown => (0, flyParams.cameraAdjustSpeedDownTime),
            PowerState.Normal or PowerState.AdjustFromSpeedUp => (0, flyParams.cameraAdjustSpeedUpTime),
            _ => (0, 1),
        };
        cameraLocalPosition.Z = Smooth(cameraLocalPosition.Z, place, ref cameraZoomVelocity.Z, seconds);
    }

    /// <summary>Tilts the camera with the stick, for cameras that use it.</summary>
    [PublicApi]
    public void SetCameraRotationX(Vector2 input)
    {
        var nod = input.X * (input.X < 0 ? controller.cameraUpAngleX : controller.cameraDownAngleX);
        cameraLocalAngle.X = Mathx.SmoothDampAngle(cameraLocalAngle.X, nod, ref cameraRotateXVelocity, flyParams.cameraAngleXTime, Time.Delta);
    }

    public void ApplyCameraData()
    {
        cameraTrans.LocalPosition = cameraLocalPosition;
        cameraTrans.LocalEuler = cameraLocalAngle;
    }

    public void Reset()
    {
        (cameraLocalAngle, cameraLocalPosition) = (default, default);
        ApplyCameraData();
    }

    public void RestVelocity() => (cameraRotateXVelocity, cameraZoomVelocity) = (0, default);

    /// <summary>Continues from the current position and rotation.</summary>
    public void ResetToCurrent() => (cameraLocalAngle, cameraLocalPosition) = (cameraTrans.LocalEuler, cameraTrans.LocalPosition);

    static float Smooth(float current, float target, ref float velocity, float seconds) =>
        Mathx.SmoothDamp(current, target, ref velocity, seconds, Time.Delta);
}
