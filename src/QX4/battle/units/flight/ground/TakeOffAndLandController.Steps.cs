/*
 * Moves the plane on the ground one frame at a time, as a small state machine. Each step reads
 * throttle and stick from the flight controller, runs the handler of the current state and writes
 * the resulting speed back to the power system. A parked plane rolls once it has some speed, a
 * rolling one stops or lifts off, and a touch-down plays tweens whose end starts the roll-out. The
 * handlers measure the ground first, because the landing height depends on it.
 */
using Zarn.QX4;

namespace Zarn;

public partial class TakeOffAndLandController
{
    const float HardestBrakes = 0.3f; // smoothing; less would stop the plane at once
    const float TunedFrame = 1 / 60f; // seconds; the brakes are as strong at any other frame rate

    TakeOffState preState; // at the start of the last step
    PowerState powerState;
    Vector2 currentInput;
    float currentSpeed;
    float currentGravitySpeed;
    /// <summary>
    /// Rate of change that SmoothDamp carries from step to step. It is cleared when the throttle
    /// changes and after a touch-down, so that the old acceleration doesn't run on.
    /// </summary>
    float speedVelocity;
    bool collideTweening;
    bool isStopping; // rolls out after a landing

    /// <summary>Updates the plane on the ground for one frame.</summary>
    public void DoUpdate()
    {
        if (!InControlling || !CanWork) return;
        // Has to be stored before the handlers run: DropControl reads it to report a take-off only
        // for a plane that was rolling.
        preState = State;
        if (powerState != FlyCtrl.powerState) speedVelocity = 0;
        powerState = FlyCtrl.powerState;
        currentInput = FlyCtrl.currentAcceleration;
        currentGravitySpeed = currentSpeed * FlyCtrl.powerSystem.CalcGravityFactor();

        switch (State)
        {
            case TakeOffState.CollideTerrain:
                OnCollideTerrain();
                break;
            case TakeOffState.SlideOnTerrain:
                OnSlideTerrain();
                break;
            case TakeOffState.Stop:
                OnStop();
                break;
        }

        SyncSpeed();
        if (State == preState) return;
        if (State == TakeOffState.SlideOnTerrain) BattleMiscProxy.OnPlaneSlide();
        if (State == TakeOffState.Stop) BattleMiscProxy.OnPlaneStop();
    }

    void OnStop()
    {
        CalcDownTerrainHeight();
        FlyCtrl.CheckEnergy();
        RotateOnTerrain();
        SpeedChangeOnTerrain();
        Move();
        if (currentSpeed > stopThresholdOnTakeoff)
        {
            State = TakeOffState.SlideOnTerrain;
            SetEngines(true);
            return;
        }

        var angles = Transform.Euler;
        // A nose that is practically level is left alone; otherwise the pitch eases to 0 while yaw
        // and roll stay.
        if (MathF.Abs(Mathx.DeltaAngle(angles.X, 0)) <= 0.001f) return;
        Transform.Rotation = Mathx.Nlerp(Mathx.Euler(angles), Mathx.Euler(0, angles.Y, angles.Z), Time.SmoothDelta);
    }

    void OnSlideTerrain()
    {
        if (powerState == PowerState.SpeedUp) (isStopping, landingOpen) = (false, false); // the pilot goes round again
        CalcDownTerrainHeight();
        FlyCtrl.CheckEnergy();
        SpeedChangeOnTerrain();
        RotateOnTerrain(); // by the new speed: in a long frame the plane lifts off at once, and its nose has to be up by then
        var isFast = currentSpeed >= takeOffSpeed;
        if (isFast && BattleContext.GameMode == GameMode.NEXO_FREE_FLIGHT) landingOpen = false;
        Move();

        var height = Transform.Position.Y;
        // Comes after Move, whose change of height it corrects: with LandHeight 12 and a tolerance
        // of 1, a slow plane at 12.8 is set to 12.
        if (!isFast && height <= LandHeight + landToleranceHeight) height = LandHeight;
        // At 10 m/s the plane passes the tolerance of 1 m in about 0.1 s, and only then does
        // CanTakeoff hold.
        if (isFast && !isStopping) height += Time.Delta * risePlaneSpeedFactor;
        SetHeight(height);

        // Damping towards 0 only comes close to it, so a threshold has to end the roll.
        if (currentSpeed < (LandingOpen ? stopThreshold : stopThresholdOnTakeoff))
        {
            currentSpeed = 0;
            isStopping = false;
            landingOpen = false;
            State = TakeOffState.Stop;
            SetEngines(false);
        }
        else if (CanTakeoff)
        {
            LiftOff();
        }
    }

    /// <summary>The plane is still over the runway and may come down on it again. The runway's triggers tell when it has left.</summary>
    void LiftOff()
    {
        // Read first because DropControl clears it.
        var isOverRunway = EnterLandWay;
        DropControl();
        EnterLandWay = isOverRunway;
        HideTakeOffBlock();
    }

    /// <summary>Lets the plane bounce onto its wheels and roll on after it has touched the ground.</summary>
    void OnCollideTerrain()
    {
        if (!CalcDownTerrainHeight())
        {
            DropControl();
            return;
        }

        // This handler runs in each step of the touch-down, but the tweens may start only once.
        if (collideTweening) return;
        collideTweening = true;
        var yaw = Transform.Euler.Y;
        // Flattened before it is normalized, so that a pitched nose neither shortens the way nor
        // leads it off the horizontal.
        var ahead = Mathx.Normalize(Transform.Forward with { Y = 0 }) * MathF.Max(currentSpeed + currentGravitySpeed, 0);
        var ground = Transform.TransformPoint(new Vector3(0, LandHeight - Transform.Position.Y, 0));
        var model = FlyCtrl.modelTrans;
        Transform.TweenLocalRotation(Mathx.Euler(0, Transform.LocalEuler.Y, 0), landTerrainTime).SetEase(Ease.OutBounce);
        model.TweenLocalRotation(Mathx.Euler(0, model.LocalEuler.Y, 0), landTerrainTime).SetEase(Ease.OutBounce);
        fighterX.TweenLocalRotation(Mathx.Euler(stopEulerX, 0, 0), landTerrainTime);
        FlyCtrl.cameraTrans.TweenLocalPosition(Vector3.Zero, landTerrainTime).SetEase(Ease.OutBounce);
        Transform.TweenPosition(ground + ahead, landTerrainTime).SetEase(Ease.OutBounce).OnComplete(() => RollOut(yaw));
    }

    void RollOut(float yaw)
    {
        collideTweening = false;
        if (State != TakeOffState.CollideTerrain) return; // it was lost meanwhile, or there was no ground below
        Transform.Euler = new Vector3(0, yaw, 0);
        speedVelocity = 0;
        // Set when the tween ends, not by a handler, so the next DoUpdate sees no change of state
        // and OnLandWay reports the landing instead of OnPlaneSlide.
        State = TakeOffState.SlideOnTerrain;
        isStopping = true;
        BattleMiscProxy.OnLandWay();
    }

    void RotateOnTerrain()
    {
        var yaw = IsCareer && !LandingOpen ? 0 : currentInput.Y * FlyCtrl.flyParams.planeRotateSpeed.Y * rotateSpeedFactor * Time.SmoothDelta;
        // Positive pitch is nose down, so an angle of 357 gives 3 degrees up.
        var noseUp = -Mathx.DeltaAngle(0, Transform.LocalEuler.X);
        var rises = !LandingOpen && !isStopping && currentSpeed >= takeOffSpeed && noseUp < risePlaneAngle;
        Transform.Rotate(new Vector3(rises ? -risePlaneRotateSpeedFactor * Time.SmoothDelta : 0, yaw, 0));
    }

    void SpeedChangeOnTerrain()
    {
        var (target, seconds) = powerState == PowerState.SpeedUp ? (maxSpeedOnTerrain, takeOffTime) : (0, LandingOpen ? landStopTime : stopTime);
        // Braking takes 50/60 = 0.83 s off: 1.5 becomes 0.67 and 5 becomes 4.17.
        if (powerState == PowerState.SpeedDown) seconds = MathF.Max(seconds - TunedFrame * manualDampSpeed, HardestBrakes);
        currentSpeed = Mathx.SmoothDamp(currentSpeed, target, ref speedVelocity, seconds, Time.Delta);
        Messenger.Broadcast(powerState switch
        {
            PowerState.Normal => "NormalSpeed",
            PowerState.SpeedUp => "InUpSpeed",
            PowerState.SpeedDown => "InDownSpeed",
            _ => "InAdjustSpeed",
        }, MessengerMode.DontRequireListener);
    }

    void Move()
    {
        var way = Transform.Forward * (Time.SmoothDelta * MathF.Max(currentSpeed + currentGravitySpeed, 0));
        // A plane that rolls out must not climb or sink along its nose.
        Transform.Position += isStopping ? way with { Y = 0 } : way;
    }

    /// <summary>
    /// Splits the speed so that both parts add up to currentSpeed: 50 with a gravity factor of 0.1
    /// is stored as 5 and 45.
    /// </summary>
    void SyncSpeed() =>
        (FlyCtrl.powerSystem.currentGravitySpeed, FlyCtrl.powerSystem.currentSpeed) = (currentGravitySpeed, currentSpeed - currentGravitySpeed);
}
