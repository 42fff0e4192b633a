using Zarn.QX4;

namespace Zarn;

/// <summary>
/// The brain of an AI plane: its skill, speed and target, and the state machine that works on them.
/// It lives from the unit's build to its destruction, so nothing survives a revive.
/// </summary>
public partial class AIPlaneEntity : IAIPlaneEntity
{
    /// <summary>Additional lock range of missiles in campaigns, in metres.</summary>
    public const int CampaignModeMissileLockRangeAdd = 2000;

    const float NovicePatience = 2; // how many missile intervals more a pilot of level 1 lets a person have than an ace does

    readonly Dictionary<AIPlaneTriggerType, float> blockTriggers = new(3, new AIPlaneTriggerTypeComparer());
    readonly Dictionary<Type, IAIPlaneState> stateCacheDic = [];
    readonly float originalRotateSpeed;

    public AIPlaneEntity(AIPlaneAction planeAction, AIControl control)
    {
        (PlaneAction, Control) = (planeAction, control);
        (AITrans, Fighter) = (Unit.Keeper!.Root!, Unit.Keeper.Model!);

        var plane = planeAction.PlaneProperty!;
        MinSpeed = plane.MinSpeed;
        NormalSpeed = plane.NormalSpeed;
        MaxSpeed = plane.MaxSpeed;
        (CurrentSpeed, originalRotateSpeed) = (NormalSpeed, plane.RotateSpeed);

        BehaviourParam = GetAIBehaviourParam(planeAction);
        GradeParam = CfgDataCollection.GetAiGradeParamCfgData().GetAiGradeParam(BehaviourLevel) ?? new AiGradeParam();

        CanSeeAngle = CfgDataAdapter.GetAIPlaneAttrValueOrDefault(planeAction.AiID, ParameterType.reactionAngle);
        var lockRange = CfgDataAdapter.GetAIPlaneAttrValueOrDefault(planeAction.AiID, ParameterType.missileLockRange);
        if (GameModeHelper.IsCampaignMode(BattleContext.GameMode)) lockRange += CampaignModeMissileLockRangeAdd;
        SqrLockDistance = lockRange * lockRange;

        var common = CfgDataCollection.GetPlaneCommonAttrCfgData();
        (FireMissileInterval, FireCannonInterval) = (1 / common.ReloadMissileTime, common.CannonOverheatThreshold);

        MajorStateMachine = new AIPlaneStateMachine(this);
        MajorStateMachine.InitStateMachine();
    }

    public AIPlaneAction PlaneAction { get; }

    public UnitManager Unit => PlaneAction.UnitManager;

    public AIControl Control { get; }

    public AIPlaneStateMachine MajorStateMachine { get; }

    public Transform AITrans { get; }

    public Transform Fighter { get; }

    public AIBehaviourParam BehaviourParam { get; }

    /// <summary>The pilot's level, from 1 to 10.</summary>
    public int BehaviourLevel => BehaviourParam.behaviourLevel;

    public AiGradeParam GradeParam { get; }

    /// <summary>The pilot's skill level, from 1 to 10.</summary>
    public float CanSeeAngle { get; }

    public float SqrLockDistance { get; }

    /// <summary>Minimum seconds between two missile decisions.</summary>
    public float FireMissileInterval { get; }

    /// <summary>
    /// The same for the present target: the less skilled the pilot, the more time he gives a person who fights alone. In rooms there are friends who
    /// draw fire too.
    /// </summary>
    public float MissilePause => BattleContext.IsOfflineMode && AttackTargetUnit.Exists() && !AttackTargetUnit.IsVirtual
        ? FireMissileInterval * (1 + NovicePatience * (10 - BehaviourLevel) / 9)
        : FireMissileInterval;

    /// <summary>Minimum seconds between two cannon decisions.</summary>
    public float FireCannonInterval { get; }

    public float MinSpeed { get; }

    public float NormalSpeed { get; }

    public float MaxSpeed { get; }

    public float CurrentSpeed { get; set; }

    public AIPlaneSpeedStatus SpeedStatus { get; set; } = AIPlaneSpeedStatus.regular;

    /// <summary>Turn rate in degrees per second. A plane that slows down turns much tighter.</summary>
    public float RotateSpeed => SpeedStatus == AIPlaneSpeedStatus.down ? (originalRotateSpeed + 10) * 1.414f : originalRotateSpeed;

    public float RotateZVelocity { get; set; }

    public AIAerobaticType AerobaticType => MajorStateMachine.AerobaticState.AerobaticType;

    public bool IsInAerobatic => AerobaticType != AIAerobaticType.none;

    /// <summary>The blocked major states, each with the game time until which the picker ignores it.</summary>
    public Dictionary<AIPlaneStateType, float> BlockStates { get; } = new(new AIPlaneStateTypeComparer());

    public void ExecuteMachine() => MajorStateMachine.ExcuteMachine();

    public bool IsMajorStateActive(AIPlaneStateType stateType) => MajorStateMachine.IsStateActive(stateType);

    public bool IsBlockTrigger(AIPlaneTriggerType trigger) => Time.Now < blockTriggers.GetValueOrDefault(trigger);

    /// <param name="sustain">Seconds; 0 lifts the block.</param>
    public void SetBlockTrigger(AIPlaneTriggerType trigger, float sustain) => blockTriggers[trigger] = sustain > 0 ? Time.Now + sustain : 0;

    /// <summary>This brain's instance of a state class.</summary>
    public T InstanceState<T>() where T : IAIPlaneState, new()
    {
        if (!stateCacheDic.TryGetValue(typeof(T), out var state)) stateCacheDic[typeof(T)] = state = new T();
        return (T)state;
    }
}
