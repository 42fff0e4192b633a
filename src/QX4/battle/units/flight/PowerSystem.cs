namespace Zarn;

/// <summary>Sets the plane's speed and moves it forward. Dives make it faster, climbs slower.</summary>
public class PowerSystem
{
    const float SettledWithin = 0.5f; // of the normal speed
    const float TakeOffAcceleration = 25; // metres a second gained each second

    public Transform planeTrans;
    public Transform modelTrans;
    public FlyParams flyParams;

    /// <summary>What the last step's dive added or climb took.</summary>
    public float currentGravitySpeed;

    /// <summary>Degrees a second at full stick: x is pitch, y yaw.</summary>
    public Vector2 planeRotateSpeed;

    public float originSpeed;
    public float gravitySpeedParam; // share of the speed that a vertical dive adds
    FlyController _controller;
    float speedVelocity;
    Vector2 rotateSpeedVelocity;
    bool isTakingOff;

    /// <summary>Metres a second, without <see cref="currentGravitySpeed"/>.</summary>
    public float currentSpeed { get; set; }

    public void Init(FlyController controller)
    {
        _controller = controller;
        (planeTrans, modelTrans, flyParams) = (controller.planeTrans, controller.modelTrans, controller.flyParams);
        gravitySpeedParam = CfgDataCollection.GetPlaneCommonAttrCfgData().GravitySpeedParam;
        ResetSpeed();
    }

    /// <summary>The plane has its normal speed and turn rates at once.</summary>
    public void ResetSpeed()
    {
        currentSpeed = originSpeed = flyParams.planeSpeed;
        planeRotateSpeed = flyParams.planeRotateSpeed;
        (speedVelocity, rotateSpeedVelocity, isTakingOff) = (0, default, false);
    }

    /// <summary>Goes on from the speed on the runway, and gathers way like a heavy plane until it has the speed that the pilot wants.</summary>
    public void TakeOff(float speed) => (currentSpeed, speedVelocity, isTakingOff) = (speed, 0, true);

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

        if (state == PowerState.SpeedUp && !_controller.isAerobatic)
            _controller.speedingEffect.StartSpeedUpEffect();
        else
            _controller.speedingEffect.StopSpeedUpEffect();

        currentGravitySpeed = currentSpeed * CalcGravityFactor();
        var speed = currentSpeed + currentGravitySpeed;
        _controller.speedingEffect.UpdateSpeed(state, speed);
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

    /// <summary>A slow plane turns tighter.</summary>
    public void RotateSpeedUp() =>
        SmoothRotateSpeed(flyParams.planeRotateSpeed + new Vector2(flyParams.addRotateSpeed), flyParams.rotateSpeedUpTime);

    /// <summary>Share of the speed that the attitude adds: 0 in level flight, negative in a climb.</summary>
    public float CalcGravityFactor() => (Mathx.Angle(modelTrans.Forward, Vector3.UnitY) - 90) * gravitySpeedParam / 90;

    void SmoothRotateSpeed(Vector2 target, float seconds) =>
        planeRotateSpeed = Mathx.SmoothDamp(planeRotateSpeed, target, ref rotateSpeedVelocity, seconds, Time.Delta);
}
