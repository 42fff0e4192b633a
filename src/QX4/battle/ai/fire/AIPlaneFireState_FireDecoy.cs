/*
 * A counter set to one on entry makes the first frame call DecoyFire and the next one return to
 * PrepareFire.
 */
namespace Zarn;

/// <summary>Releases decoys once.</summary>
public class AIPlaneFireState_FireDecoy : AIPlaneFireState
{
    int fireDecoyCnt;

    public override AIPlaneStateType StateType => AIPlaneStateType.Fire_FireDecoy;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        fireDecoyCnt = 1;
    }

    protected override AIPlaneFireState? Step()
    {
        if (fireDecoyCnt < 1) return Weapons.PrepareFire;
        fireDecoyCnt--;
        entity.PlaneAction.DecoyFire();
        return null;
    }
}
