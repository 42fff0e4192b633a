/*
 * Splits the manoeuvre by StateAge: up to 5 seconds it heads for a point in front of the target,
 * up to 10 it follows the row's attitude, recalculated each frame, and then it picks a new
 * manoeuvre.
 */
namespace Zarn;

/// <summary>Runs past the target's nose, then turns toward the row's attitude.</summary>
public class AIMs_near_leftFlee : AIMs_near
{
    const float StepOneSustain = 5;
    const float StepTwoSustain = 5;
    const float MetresAhead = 1500;

    /// <summary>True for a left turn.</summary>
    public virtual bool GetDirection() => true;

    protected override void Fly(AIEntity entity)
    {
        if (entity.StateAge <= StepOneSustain)
            doStepOne(entity);
        else if (entity.StateAge <= StepOneSustain + StepTwoSustain)
            Steer(entity, entity.lastRunAwayQuaternion = GetRotationByMoveStateType(entity));
        else
            SwitchState(entity);
    }

    void doStepOne(AIEntity entity)
    {
        if (entity.AttackTarget.OrNull() is not { } target) return;
        // Only the direction is flattened, so the point keeps the target's height.
        var ahead = target.Position + target.Forward with { Y = 0 } * MetresAhead;
        var yaw = Rng.Range(5, 15);
        Steer(entity, LookAt(entity, ahead) * Mathx.Euler(0, GetDirection() ? -yaw : yaw, 0));
    }
}
