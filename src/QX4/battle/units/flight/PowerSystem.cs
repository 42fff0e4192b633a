namespace Zarn;

/// <summary>Computes the plane's speed and moves it forward. Dives increase the speed, climbs reduce it.</summary>
public class PowerSystem
{
    const float SettledWithin = 0.5f; // of the normal speed
    const float TakeOffAcceleration = 25; // metres a second gained each second

    public Transform planeTrans;
    public Transform modelTrans;
    public FlyParams flyParams;

    /// <summary>The change of speed through diving or climbing in the last step.</summary>
    public float currentGravitySpeed;

    /// <summary>Turn rates at full stick in degrees per second: x is pitch, y yaw.</summary>
    public Vector2 planeRotateSpeed;

    public float originSpeed;
    public float gravitySpeedParam; // share of the speed that a vertical dive adds
    FlyController controller;
    float speedVelocity;
    Vector2 rotateSpeedVelocity;
    bool isTakingOff;

    /// <summary>Speed in metres per second, without <see cref="currentGravitySpeed"/>.</summary>
    public float currentSpeed { get; set; }

    public void Init(FlyController controller)
    {
        this.controller = controller;
        planeTrans = controller.planeTrans;
        modelTrans = controller.modelTrans;
        flyParams = controller.flyParams;
        gravitySpeedParam = CfgDataCollection.GetPlaneCommonAttrCfgData().GravitySpeedParam;
        ResetSpeed();
    }

    /// <summary>Sets the normal speed and turn rates immediately.</summary>
    public void ResetSpeed()
    {
        currentSpeed = originSpeed = flyParams.planeSpeed;
        planeRotateSpeed = flyParams.planeRotateSpeed;
        speedVelocity = 0;
        rotateSpeedVelocity = default;
        isTakingOff = false;
    }

    /// <summary>Continues from the speed on the runway, with a slow acceleration until the target speed is reached.</summary>
    public void TakeOff(float speed)
    {
        currentSpeed = speed;
        speedVelocity = 0;
        isTakingOff = true;
    }

    public void Move(PowerState state)
    {
        var most = currentSpeed + TakeOffAcceleration * Time.Delta;
        if (state is PowerState.SpeedUp or PowerState.SpeedDown)
            SpeedChange(state);
        else
            SpeedAdjust(state);

        isTakingOff = isTakingOff && currentSpeed > most;
        if (isTakingOff) (currentSpeed, speedVelocity) = (most, TakeOffAcceleration);

        if (state == PowerState.SpeedDown)
            RotateSpeedUp();
        else
            RotateSpeedAdjust();

        if (state == PowerState.SpeedUp && !controller.isAerobatic)
            controller.speedingEffect.StartSpeedUpEffect();
        else
            controller.speedingEffect.StopSpeedUpEffect();

        currentGravitySpeed = currentSpeed * CalcGravityFactor();
        var speed = currentSpeed + currentGravitySpeed;
        controller.speedingEffect.UpdateSpeed(state, speed);
        if (BattleManager.Exist && BattleManager.Inst.IsInMovie) return;
        planeTrans.Position += modelTrans.Forward * (speed * Time.SmoothDelta);
    }

    public void SpeedChange(PowerState state)
    {
        var isUp = state == PowerState.SpeedUp;
        var (target, seconds) = isUp ? (flyParams.planeMaxSpeed, flyParams.speedUpTime) : (flyParams.planeMinSpeed, flyParams.speedDownTime);
        var speed = Mathx.SmoothDamp(currentSpeed, target, ref speedVelocity, seconds, Time.Delta);
        currentSpeed = MathF.Max(flyParams.planeMinSpeed, MathF.Min(speed, flyParams.planeMaxSpeed));
        Messenger.Broadcast(isUp ? "InUpSpeed" : "InDownSpeed", MessengerMode.DontRequireListener);
    }

    public void SpeedAdjust(PowerState state)
    {
        var seconds = state == PowerState.AdjustFromSpeedDown ? flyParams.adjustFromSpeedDownTime : flyParams.adjustFromSpeedUpTime;
        currentSpeed = Mathx.SmoothDamp(currentSpeed, flyParams.planeSpeed, ref speedVelocity, seconds, Time.Delta);
        var isSettled = MathF.Abs(currentSpeed - originSpeed) <= SettledWithin;
        Messenger.Broadcast(isSettled ? "NormalSpeed" : "InAdjustSpeed", MessengerMode.DontRequireListener);
    }

    public void RotateSpeedAdjust() => SmoothRotateSpeed(flyParams.planeRotateSpeed, flyParams.adjustRotateSpeedTime);

    /// <summary>Computes the turn rates. A slow plane turns tighter.</summary>
    public void RotateSpeedUp() =>
        SmoothRotateSpeed(flyParams.planeRotateSpeed + new Vector2(flyParams.addRotateSpeed), flyParams.rotateSpeedUpTime);

    /// <summary>The effect of the attitude on the speed as a share: 0 in level flight, negative in a climb.</summary>
    public float CalcGravityFactor() => GravityFactor(modelTrans.Forward);

    internal float GravityFactor(Vector3 nose) => (Mathx.Angle(nose, Vector3.UnitY) - 90) * gravitySpeedParam / 90;

    void SmoothRotateSpeed(Vector2 target, float seconds) =>
        planeRotateSpeed = Mathx.SmoothDamp(planeRotateSpeed, target, ref rotateSpeedVelocity, seconds, Time.Delta);
}
