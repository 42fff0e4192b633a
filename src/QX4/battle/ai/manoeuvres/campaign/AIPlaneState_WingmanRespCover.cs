/*
 * Attacks like its base class until the duration is over, then looks for another unit that
 * threatens the leader and starts the state again with it. If the target is lost earlier, the base
 * class ends the state.
 */
namespace Zarn;

/// <summary>A wingman attacks the units that threaten his leader, one after another.</summary>
public class AIPlaneState_WingmanRespCover : AIPlaneState_WingmanRespAttack
{
    public override AIPlaneStateType StateType => AIPlaneStateType.WingmanRespCover;

    public override bool Excute()
    {
        // Has to run before base.Excute, which would hand over as soon as the time is up.
        if (entity.HasTarget && Time.Now > exitTime && TakeNextThreat()) return false;
        return base.Excute();
    }

    bool TakeNextThreat()
    {
        if (AICfg.GetLeaderUnit(entity.Unit).OrNull() is not { IsAlive: true } leader) return false;
        if (entity.PlaneAction.SearchDangerousTargetToLeader(leader).OrNull() is not { } threat) return false;
        entity.SetAttackTarget(threat);
        Machine.ForceState(StateType);
        return true;
    }
}
