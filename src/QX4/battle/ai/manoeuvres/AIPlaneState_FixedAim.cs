namespace Zarn;

/// <summary>A manoeuvre that chooses its aim point once, on entry. Without a target it takes a wander point.</summary>
public abstract class AIPlaneState_FixedAim : AIPlaneState_CfgState
{
    protected Vector3 targetPosition;

    /// <summary>Whether the plane may reverse with a half loop when the aim point lies behind it.</summary>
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
