namespace Zarn;

/// <summary>A manoeuvre that follows the target while keeping it off the nose, by an angle drawn on entry.</summary>
public abstract class AIPlaneState_OffsetPursuit(float minAngle, float maxAngle) : AIPlaneState_CfgState
{
    Vector2 rotateAngle;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        rotateAngle = AIUtils.CalcRandomRotateAngle(minAngle, maxAngle);
    }

    protected override void Rotate() => SteerTo(AimAlong(AIUtils.Deviate(ToTarget, rotateAngle)));
}
