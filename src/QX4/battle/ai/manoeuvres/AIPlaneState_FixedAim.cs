namespace Zarn;

/// <summary>Base of manoeuvres that select their aim point once, at the start. Without a target it is a random point nearby.</summary>
public abstract class AIPlaneState_FixedAim : AIPlaneState_CfgState
{
    protected Vector3 targetPosition;

    /// <summary>True if the plane may turn back with a half loop when the aim point is behind it.</summary>
    protected virtual bool MayLoopBack => false;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        targetPosition = entity.AttackTarget.Exists() ? ChooseAim() : AIUtils.CalcRandomTargetPoition(entity);
        if (MayLoopBack) AIUtils.TryAerobaticWhenMoveAway(entity, targetPosition);
    }

    protected abstract Vector3 ChooseAim();

    /// <summary>An aim point up to 15° off a direction.</summary>
    protected Vector3 AimRoughlyAlong(Vector3 direction) => AimAlong(AIUtils.Deviate(direction, AIUtils.CalcRandomRotateAngle(0, 15)));

    protected override void Rotate() => SteerTo(targetPosition);
}
