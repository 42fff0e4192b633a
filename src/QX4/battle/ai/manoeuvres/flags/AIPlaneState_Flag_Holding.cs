/*
 * Looks up the flag and the home base once on entry, but reads the flag's status each frame. As
 * soon as the flag is no longer moving, Goal is null and the base class ends the state.
 */
namespace Zarn;

/// <summary>Carries the enemy's flag to the pilot's own base.</summary>
public class AIPlaneState_Flag_Holding : AIPlaneState_FlagApproach
{
    BattleFlag? enemyFlag;
    BattleFlagBase? myFlagBase;

    public override AIPlaneStateType StateType => AIPlaneStateType.Flag_Holding;

    protected override Vector3? Goal => enemyFlag is { flagStatus: BattleFlagStatus.Moving } ? myFlagBase?.position : null;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        (enemyFlag, myFlagBase) = (BattleFlagMgr.GetEnemyBattleFlag(Camp), BattleFlagMgr.GetBattleFlagBase(Camp));
    }
}
