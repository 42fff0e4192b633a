namespace Zarn;

/// <summary>Turns towards the row's attitude for one of the row's durations. If an attack run is due, it ends the manoeuvre.</summary>
public class AIMoveStateGen : AIMoveStateBeta
{
    protected float sustainTime;

    public float GetRandomSustainTime() => Param?.sustains is { Length: > 0 } times ? times[Rng.Range(0, times.Length)] : 0;

    public override void AIEnter(AIEntity entity)
    {
        base.AIEnter(entity);
        sustainTime = GetRandomSustainTime() * AIEntity.Table.GetAiSustainScale(entity.intelligent);
        (entity.lastEnterStateTime, entity.lastRunAwayQuaternion) = (Time.Now, GetRotationByMoveStateType(entity));
    }

    public sealed override bool AIExecute(AIEntity entity)
    {
        if (AIUtils.canSearchTime(entity))
            entity.sm.EnterSearchTargetState();
        else
            Fly(entity);

        return true;
    }

    /// <summary>Flies one frame of the manoeuvre.</summary>
    protected virtual void Fly(AIEntity entity)
    {
        if (entity.StateAge > sustainTime) SwitchToNextState(entity);
        Steer(entity, entity.lastRunAwayQuaternion);
    }

    protected virtual void SwitchToNextState(AIEntity entity) => SwitchState(entity);
}
