namespace Zarn;

/// <summary>Flies to a random point nearby and ends on passing it.</summary>
public abstract class AIPlaneState_FreeFly : AIPlaneState_CfgState
{
    WanderLeg leg;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        leg = new WanderLeg(entity);
    }

    protected override bool IsOver() => base.IsOver() || leg.IsPassedBy(Plane);

    protected override void Rotate() => SteerTo(leg.TargetPosition);
}
