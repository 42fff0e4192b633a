namespace Zarn;

/// <summary>Base of the legacy brain's manoeuvres, which are described by rows of aiMoveStateParam.</summary>
public class AIMoveStateBeta : IState
{
    const int HighestFleeingLevel = 4; // better pilots do not speed up to get away

    static readonly List<AIMoveStateType> crossStates = [AIMoveStateType.etc_leftCross, AIMoveStateType.etc_rightCross];

    public AIMoveStateType MSType { get; private set; }

    /// <summary>The manoeuvre's row; null if the table has none.</summary>
    public AIMoveStateParam? Param { get; private set; }

    public bool IsSpeedUp { get; private set; }

    /// <summary>Factor on the plane's normal speed.</summary>
    public float SpeedScale => IsSpeedUp ? Param!.speedScale : 1;

    /// <summary>Selects the next manoeuvre at random among those that suit the plane's position, and starts it.</summary>
    public static void SwitchState(AIEntity entity) => SwitchStateWithout(AIUtils.IsFaceTarget(entity) ? null : crossStates, entity);

    /// <summary>The sector in which the target sees the plane; 0 without a target.</summary>
    public static int DetectTargetArea(AIEntity entity) => entity.AttackTarget.Exists() ? AIUtils.CalcRelativeArea(entity.AttackTarget, entity.AITrans.Position) : 0;

    public void InitMoveState(AIMoveStateType moveStateType) => (MSType, Param) = (moveStateType, AIEntity.Table.GetParam(moveStateType));

    public virtual void AIEnter(AIEntity entity) => JudgeSpeedUp(entity);

    public virtual bool AIExecute(AIEntity entity) => true;

    public virtual void AIExit(AIEntity entity) => IsSpeedUp = false;

    public void JudgeSpeedUp(AIEntity entity) => IsSpeedUp = Param switch
    {
        null => false,
        _ when crossStates.Contains(MSType) => true,
        { trend: AIMoveStateParam.TREND_FAR, disFlag: AIMoveStateParam.DIS_FLAG_MID } => entity.intelligent <= HighestFleeingLevel,
        { trend: AIMoveStateParam.TREND_FAR, disFlag: AIMoveStateParam.DIS_FLAG_NEAR } => entity.intelligent is >= 2 and <= HighestFleeingLevel,
        _ => false,
    };

    /// <summary>The attitude in the manoeuvre's row. Its pitch is relative to the plane's current one, so a level row continues a climb.</summary>
    public Quaternion GetRotationByMoveStateType(AIEntity entity)
    {
        if (Param == null || entity.AttackTarget.OrNull() is not { } target) return Quaternion.Identity;
        var line = Param.rotFlag == 1 ? entity.AITrans.Position - target.Position : target.Forward;
        var offset = Param.relFlag == 1 && AIUtils.isBackOfTarget(entity) ? Param.rotAtBak : Param.rotAtFwd;
        return Mathx.Euler(offset.X + entity.AITrans.Euler.X, MathF.Atan2(line.X, line.Z) * Mathx.RadToDeg + offset.Y, 0);
    }

    protected static void SwitchStateWithout(List<AIMoveStateType>? ignored, AIEntity entity)
    {
        var row = AIEntity.Table.GetParamWithout(ignored, entity.intelligent, AIUtils.GetSqrDisToTarget(entity), DetectTargetArea(entity), AIUtils.GetHeight(entity));
        entity.sm.ChangeMoveToState(row?.msType ?? AIMoveStateType.unknown);
    }

    protected static void Steer(AIEntity entity, Quaternion attitude) => AIUtils.setRotateDirection_new2(entity, attitude, entity.otherRotateSpeed);

    protected static Quaternion LookAt(AIEntity entity, Vector3 point) => Mathx.LookRotation(point - entity.AITrans.Position);
}
