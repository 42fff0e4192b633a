using static Zarn.AIMoveStateType;

namespace Zarn;

/// <summary>The legacy brain's states: global ones that run first in every frame, and one current state, a manoeuvre or a part of an attack run.</summary>
public class AIStateMachine
{
    readonly AIEntity ownerEntity;
    readonly List<IState> globalStateList = [];
    readonly Dictionary<AIMoveStateType, AIMoveStateBeta> moveStateDic = new(new AIMoveStateTypeComparer());
    readonly SearchTargetState searchTargetState = new();
    readonly CannonFireState fireCannonState = new();
    readonly MissileFireState fireMissileState = new();
    IState? currentState;

    public AIStateMachine(AIEntity ownerEntity)
    {
        this.ownerEntity = ownerEntity;
        InitGlobalState();
    }

    /// <summary>The state that ran in the last frame.</summary>
    public IState? FlyingState { get; private set; }

    public static AIMoveStateBeta CreateMoveState(AIMoveStateType moveStateType)
    {
        AIMoveStateBeta? state = moveStateType switch
        {
            >= far_top and <= far_rightHorizOut => new AIMs_far(),
            >= mid_leftHoriz and <= mid_backOut => new AIMs_mid(),
            near_leftCircle => new AIMs_near_leftCircle(),
            near_rightCircle => new AIMs_near_rightCircle(),
            near_leftSpiral => new AIMs_near_leftSpiral(),
            near_rightSpiral => new AIMs_near_rightSpiral(),
            near_leftFlee => new AIMs_near_leftFlee(),
            near_rightFlee => new AIMs_near_rightFlee(),
            near_lateralOut or near_backOut => new AIMs_near(),
            etc_leftCross => new AIMs_etc_leftCross(),
            etc_rightCross => new AIMs_etc_rightCross(),
            _ => null,
        };
        if (state == null)
        {
            Log.Error("invalid state: " + moveStateType);
            (state, moveStateType) = (new AIMoveStateGen(), far_leftHorizIn);
        }

        state.InitMoveState(moveStateType);
        return state;
    }

    public void machineExcute()
    {
        foreach (var state in globalStateList)
        {
            FlyingState = state;
            if (state.AIExecute(ownerEntity)) return;
        }

        FlyingState = currentState;
        currentState?.AIExecute(ownerEntity);
    }

    public IState? getCurrentState() => currentState;

    /// <summary>Replaces the current state without leaving the old one or entering the new one.</summary>
    [PublicApi]
    public void SetCurrentState(IState state) => currentState = state;

    /// <summary>Changes the current state. Changing to the same state restarts it.</summary>
    public void ChangeState(IState state)
    {
        currentState?.AIExit(ownerEntity);
        currentState = state;
        state.AIEnter(ownerEntity);
    }

    public void ChangeMoveToState(AIMoveStateType moveStateType) => ChangeState(GetOrCreateMoveState(ModifyStateType(moveStateType)));

    public void EnterSearchTargetState() => ChangeState(searchTargetState);

    public void EnterFireCannonState() => ChangeState(fireCannonState);

    public void EnterFireMissileState() => ChangeState(fireMissileState);

    /// <summary>May swap a manoeuvre for its mirror image, so that the plane tends to keep turning to the side that it already heads to.</summary>
    public AIMoveStateType ModifyStateType(AIMoveStateType originStateType)
    {
        if (!ownerEntity.AttackTarget.Exists()) return originStateType;
        if (AIEntity.Table.GetParam(originStateType) is not { keepTrend: true, symStateType: not unknown } row) return originStateType;

        var side = Vector3.Dot(ownerEntity.AITrans.Forward, ownerEntity.AttackTarget.Right) > 0 ? 2 : 1;
        var keepsSide = Rng.Chance(AIEntity.Table.GetAiKeepDirProb(ownerEntity.intelligent));
        return (row.dirFlag == side) == keepsSide ? originStateType : row.symStateType;
    }

    public AIMoveStateBeta GetOrCreateMoveState(AIMoveStateType moveStateType) =>
        moveStateDic.TryGetValue(moveStateType, out var state) ? state : moveStateDic[moveStateType] = CreateMoveState(moveStateType);

    void InitGlobalState()
    {
        globalStateList.AddRange(
            new InMovieState(), new AvoidObstacleState(), new AvoidTerrianByHeightState(), new AvoidOutRangeState(), new TargetNullState(), new AIAerobaticState());
        if (AICfg.NeedFlameTraceStateNpc(ownerEntity.aiPlaneAction.AiID)) globalStateList.Add(new FireDecoyState());
        globalStateList.Add(new AdjustSpeedState());
        foreach (var state in globalStateList) state.AIEnter(ownerEntity);
    }
}
