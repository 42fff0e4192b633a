namespace Zarn;

/// <summary>One cannon burst. It lasts as long as the cannon takes to overheat, whatever the target does meanwhile.</summary>
public class AIPlaneFireState_FireCannon : AIPlaneFireState
{
    AITimer burst;
    AICannonTrigger trigger;

    public override AIPlaneStateType StateType => AIPlaneStateType.Fire_FireCannon;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        burst.Start(entity.PlaneAction.CannonProperty!.HotTime);
    }

    public override void Exit() => trigger.Release(entity.PlaneAction);

    protected override AIPlaneFireState? Step()
    {
        if (burst.IsDue) return Weapons.PrepareFire;
        trigger.Hold(entity.PlaneAction);
        return null;
    }
}
