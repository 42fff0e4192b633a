namespace Zarn;

/// <summary>Wanders for a second or two when no manoeuvre fits or they keep ending at once. Much time spent here means a gap in the tables.</summary>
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
