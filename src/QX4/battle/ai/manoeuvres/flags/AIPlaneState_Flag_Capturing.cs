namespace Zarn;

/// <summary>Goes for the enemy's flag, at its base or dropped.</summary>
public class AIPlaneState_Flag_Capturing : AIPlaneState_FlagApproach
{
    BattleFlag? enemyFlag;

    public override AIPlaneStateType StateType => AIPlaneStateType.Flag_Capturing;

    protected override Vector3? Goal => enemyFlag is { flagStatus: not BattleFlagStatus.Moving } ? enemyFlag.position : null;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        enemyFlag = BattleFlagMgr.GetEnemyBattleFlag(Camp);
    }
}
