namespace Zarn;

/// <summary>
/// Flies around for a second or two when no manoeuvre fits or they keep ending immediately. If planes spend much time here, the tables have a gap.
/// </summary>
public class AIPlaneState_FallBack : AIPlaneState
{
    AITimer sustain;
    WanderLeg leg;

    public override AIPlaneStateType StateType => AIPlaneStateType.FallBack;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        sustain.Start(Rng.Range(1f, 2f));
        leg = new WanderLeg(entity);
    }

    public override bool Excute()
    {
        SteerTo(leg.TargetPosition);
        return !(leg.IsPassedBy(Plane) || sustain.IsDue) || HandOver();
    }
}
