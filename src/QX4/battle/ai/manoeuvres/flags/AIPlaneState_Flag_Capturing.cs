namespace Zarn;

/// <summary>Goes for the enemy's flag, at its base or dropped, unless a player of the same side is about to take it.</summary>
public class AIPlaneState_Flag_Capturing : AIPlaneState_FlagApproach
{
    BattleFlag? enemyFlag;

    public override AIPlaneStateType StateType => AIPlaneStateType.Flag_Capturing;

    protected override Vector3? Goal =>
        enemyFlag is { flagStatus: not BattleFlagStatus.Moving } && !AIStatePicker.IsPlayerGrabbing(enemyFlag, Camp) ? enemyFlag.position : null;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        enemyFlag = BattleFlagMgr.GetEnemyBattleFlag(Camp);
    }
}
