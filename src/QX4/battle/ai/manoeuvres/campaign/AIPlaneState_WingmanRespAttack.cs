namespace Zarn;

/// <summary>A wingman attacks the target that his leader has ordered.</summary>
public class AIPlaneState_WingmanRespAttack : AIPlaneState_CfgState
{
    // From so near it flies for a point so far above the target, because it would ram a target that it only aims at. Both in metres.
    const float PassDistance = 600;
    const float PassHeight = 80;

    public override AIPlaneStateType StateType => AIPlaneStateType.WingmanRespAttack;

    protected override AIStateChecks Checks => AIStateChecks.Target;

    protected override void Rotate()
    {
        var isPassing = entity.SqrDistanceToTarget < PassDistance * PassDistance;
        SteerTo(Target.Position + Vector3.UnitY * (isPassing ? PassHeight : 0));
    }
}
