namespace Zarn;

/// <summary>One cannon burst. It lasts as long as the cannon takes to overheat, whatever the target does meanwhile.</summary>
public class AIPlaneFireState_FireCannon : AIPlaneFireState
{
    const float cannonFireRateTime = 0.2f;

    float cannonOverheatThreshold;
    AITimer burst;
    AITimer nextShot;
    bool isFiring;

    public override AIPlaneStateType StateType => AIPlaneStateType.Fire_FireCannon;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        cannonOverheatThreshold = entity.PlaneAction.CannonProperty!.HotTime;
        burst.Start(cannonOverheatThreshold);
        nextShot = default;
    }

    public override void Exit()
    {
        if (isFiring) entity.PlaneAction.CannonFireStop();
        isFiring = false;
    }

    protected override AIPlaneFireState? Step()
    {
        if (burst.IsDue) return Weapons.PrepareFire;
        if (!nextShot.Every(cannonFireRateTime)) return null;
        if (!isFiring) entity.PlaneAction.CannonFireStart(cannonOverheatThreshold, cannonFireRateTime);
        isFiring = true;
        entity.PlaneAction.CannonFire();
        return null;
    }
}
