namespace Zarn;

/// <summary>
/// The standard guidance: the missile drops from the pylon, keeps the shooter's turn for a moment, then accelerates and flies to the target's
/// predicted position.
/// </summary>
public class LocalTrace : TraceAlgo
{
    /// <summary>The frame rate for which a salvo's offset is defined.</summary>
    const float OffsetRate = 60;

    /// <summary>The direction in which the missile began to steer. If it turns too far away from it, it loses the lock.</summary>
    protected Vector3 MissileInitForward;

    float beginRotateTime;
    float downTime;
    float startSpeed;
    Vector3 missileInitRotate;
    Vector3 dropVelocity; // in its own axes

    /// <param name="beginRotateTime">Seconds until the missile starts to steer.</param>
    /// <param name="downTime">Seconds for which the missile drops.</param>
    /// <param name="missileInitRotate">The missile's rotation until it starts to steer, in degrees a second.</param>
    /// <param name="traceAbility">How fast the missile can turn afterwards, in degrees a second.</param>
    public void SetUp(MissileProperty missileProperty, UnitManager attacker, Transform transform, Transform? target, float beginRotateTime, float downTime,
        float startSpeed, Vector3 missileInitRotate, float traceAbility, MissileTrace missileTrace, Vector3 offset)
    {
        var targetOffset = (missileTrace.TargetUnitManager.OrNull()?.Keeper).OrNull()?.GetTargetPositionOffset() ?? default;
        Launch(missileProperty, attacker, transform, target, targetOffset, traceAbility, missileTrace);
        this.beginRotateTime = beginRotateTime;
        this.downTime = downTime;
        this.missileInitRotate = missileInitRotate;
        MissileInitForward = transform.Forward;
        Speed = this.startSpeed = startSpeed;
        dropVelocity = offset * OffsetRate - Vector3.UnitY * CfgDataCollection.GetPlaneCommonAttrCfgData().MissileDownSpeed;
    }

    public override void Trace(float flyTime, float deltaTime)
    {
        if (flyTime >= downTime) Accelerate(flyTime + deltaTime / 2 - downTime);
        FlyHalf(deltaTime);
        if (flyTime < beginRotateTime)
            LeavePylon(flyTime, deltaTime);
        else if (HasTarget)
            Pursue(deltaTime);

        FlyHalf(deltaTime);
        RememberTarget();
    }

    /// <summary>The turn rate in degrees per second.</summary>
    public virtual float GetTraceAbility() => traceAbility;

    /// <summary>The largest angle in degrees from the launch direction, or from the target, before the lock is lost.</summary>
    public virtual float GetMaxRotateAngle() => missileProperty.MaxRotateAngle;

    void LeavePylon(float flyTime, float deltaTime)
    {
        if (flyTime < downTime) transform.Translate(dropVelocity * deltaTime);
        if (missileInitRotate == Vector3.Zero) return;
        transform.Rotate(missileInitRotate * Time.SmoothDelta);
        MissileInitForward = transform.Forward;
    }

    void Pursue(float deltaTime)
    {
        TurnTowards(PredictTarget(missileProperty.Speed, deltaTime), GetTraceAbility() * deltaTime);
        var limit = GetMaxRotateAngle();
        if (Mathx.Angle(transform.Forward, MissileInitForward) >= limit || AngleToTarget() > limit || HasLostShooter) SetTargetNull(needSendMsg: true);
    }

    /// <summary>Raises the missile's speed while its engine burns. One that is launched at its top speed or faster keeps its launch speed.</summary>
    void Accelerate(float burnTime)
    {
        var duration = (missileProperty.Speed - startSpeed) / missileProperty.SpeedUp;
        if (duration > 0 && burnTime <= duration) Speed = EaseOutCubic(startSpeed, missileProperty.Speed, burnTime / duration);
    }
}
