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

    float _beginRotateTime;
    float _downTime;
    float _startSpeed;
    Vector3 _missileInitRotate;
    Vector3 dropVelocity; // in its own axes

    /// <param name="beginRotateTime">Seconds until it steers.</param>
    /// <param name="downTime">Seconds of the drop.</param>
    /// <param name="missileInitRotate">Degrees a second that it turns until it steers.</param>
    /// <param name="traceAbility">Degrees a second that it can turn afterwards.</param>
    public void SetUp(MissileProperty missileProperty, UnitManager attacker, Transform transform, Transform? target, float beginRotateTime, float downTime,
        float startSpeed, Vector3 missileInitRotate, float traceAbility, MissileTrace missileTrace, Vector3 offset)
    {
        var targetOffset = (missileTrace.TargetUnitManager.OrNull()?.Keeper).OrNull()?.GetTargetPositionOffset() ?? default;
        Launch(missileProperty, attacker, transform, target, targetOffset, traceAbility, missileTrace);
        (_beginRotateTime, _downTime, _missileInitRotate, MissileInitForward) = (beginRotateTime, downTime, missileInitRotate, transform.Forward);
        Speed = _startSpeed = startSpeed;
        dropVelocity = offset * OffsetRate - Vector3.UnitY * CfgDataCollection.GetPlaneCommonAttrCfgData().MissileDownSpeed;
    }

    public override void Trace(float flyTime, float deltaTime)
    {
        if (flyTime >= _downTime) Accelerate(flyTime + deltaTime / 2 - _downTime);
        FlyHalf(deltaTime);
        if (flyTime < _beginRotateTime)
            LeavePylon(flyTime, deltaTime);
        else if (HasTarget)
            Pursue(deltaTime);

        FlyHalf(deltaTime);
        RememberTarget();
    }

    /// <summary>The turn rate in degrees per second.</summary>
    public virtual float GetTraceAbility() => _traceAbility;

    /// <summary>The largest angle in degrees from the launch direction, or from the target, before the lock is lost.</summary>
    public virtual float GetMaxRotateAngle() => _missileProperty.MaxRotateAngle;

    void LeavePylon(float flyTime, float deltaTime)
    {
        if (flyTime < _downTime) _transform.Translate(dropVelocity * deltaTime);
        if (_missileInitRotate == Vector3.Zero) return;
        _transform.Rotate(_missileInitRotate * Time.SmoothDelta);
        MissileInitForward = _transform.Forward;
    }

    void Pursue(float deltaTime)
    {
        TurnTowards(PredictTarget(_missileProperty.Speed, deltaTime), GetTraceAbility() * deltaTime);
        var limit = GetMaxRotateAngle();
        if (Mathx.Angle(_transform.Forward, MissileInitForward) >= limit || AngleToTarget() > limit || HasLostShooter) SetTargetNull(needSendMsg: true);
    }

    /// <summary>Raises the missile's speed while its engine burns. One that is launched at its top speed or faster keeps its launch speed.</summary>
    void Accelerate(float burnTime)
    {
        var duration = (_missileProperty.Speed - _startSpeed) / _missileProperty.SpeedUp;
        if (duration > 0 && burnTime <= duration) Speed = EaseOutCubic(_startSpeed, _missileProperty.Speed, burnTime / duration);
    }
}
