namespace Zarn;

/// <summary>The guidance of missile batteries in the air intercept mode: a sharp turn right after the launch, during which the lock can't be lost.</summary>
public class AirInterceptTrace : LocalTrace
{
    // Seconds of flight between which it turns sharply, and how many degrees a second.
    const float StartTime = 0.2f;
    const float EndTime = 0.5f;
    const float TraceAbility = 200;

    bool updateForward;

    public override float GetTraceAbility()
    {
        if (MissileTrace.FlyTime > EndTime && !updateForward) (updateForward, MissileInitForward) = (true, transform.Forward);
        return MissileTrace.FlyTime is >= StartTime and <= EndTime ? TraceAbility : base.GetTraceAbility();
    }

    public override float GetMaxRotateAngle() => MissileTrace.FlyTime <= EndTime ? float.MaxValue : base.GetMaxRotateAngle();
}
