using Zarn.QX4;

namespace Zarn;

/// <summary>
/// The layered state machine of a brain. Each frame it runs the global states (safety and triggers) until one claims the frame;
/// the major state (a manoeuvre) only if none did; and then, always, the target search and the weapons.
/// </summary>
public class AIPlaneStateMachine : AIPlaneSimpleStateMachine
{
    const float QuickReselectSeconds = 0.1f;
    const int MaxQuickReselects = 2;

    readonly List<IAIPlaneState> globalStateList = [];
    readonly Dictionary<AIPlaneStateType, IAIPlaneState> majorStates;
    float lastReselectStateTime = float.NegativeInfinity;
    int reselectStateTimesInShortPeriod;

    public AIPlaneStateMachine(AIPlaneEntity aiEntity) : base(aiEntity)
    {
        majorStates = AIMajorStates.CreateFor(aiEntity).ToDictionary(state => state.StateType);
        AerobaticState = aiEntity.InstanceState<AIPlaneGlobalState_GlobalAerobatic>();
        StatePicker = new AIStatePicker(aiEntity);
        StatePicker.Init();
        FireStateMachine = new AIPlaneFireStateMachine(aiEntity);
        SearchTargetStateMachine = new AISearchTargetStateMachine(aiEntity);
    }

    public AIPlaneGlobalState_GlobalAerobatic AerobaticState { get; }

    public AIStatePicker StatePicker { get; }

    public AIPlaneFireStateMachine FireStateMachine { get; }

    public AISearchTargetStateMachine SearchTargetStateMachine { get; }

    /// <summary>The global states in the order in which they run.</summary>
    [PublicApi]
    public IReadOnlyList<IAIPlaneState> GlobalStates => globalStateList;

    /// <summary>The state that controlled the plane in the last frame: a global state or the major state.</summary>
    public AIPlaneStateType FlyingStateType { get; private set; } = AIPlaneStateType.Init;

    public void InitStateMachine()
    {
        InitGlobalState();
        FireStateMachine.EnterState(FireStateMachine.PrepareFire);
        SearchTargetStateMachine.EnterState(Entity.InstanceState<AIPlaneSearchTarget_Default>());
        EnterState(Entity.InstanceState<AIPlaneState_Init>());
    }

    public override void ExcuteMachine()
    {
        var claimant = RunGlobalStates();
        FlyingStateType = claimant?.StateType ?? CurrentStateType;
        if (claimant == null) base.ExcuteMachine();
        SearchTargetStateMachine.ExcuteMachine();
        FireStateMachine.ExcuteMachine();
    }

    /// <summary>Switches the major state and applies its speed mode.</summary>
    public override void EnterState(IAIPlaneState? state)
    {
        base.EnterState(state);
        if (state != null) Entity.SpeedStatus = (state as AIPlaneState_CfgState)?.SpeedStatus ?? AIPlaneSpeedStatus.regular;
    }

    /// <summary>Enters a major state without asking the picker, as triggers and commands do. A type without a class gives FallBack.</summary>
    public void ForceState(AIPlaneStateType stateType) => EnterState(majorStates.GetValueOrDefault(stateType) ?? majorStates[AIPlaneStateType.FallBack]);

    /// <summary>Selects the next major state with the picker. If states keep ending immediately, the fall-back state is entered instead.</summary>
    public void ReselectState()
    {
        var picked = StatePicker.PickAIStateType();
        reselectStateTimesInShortPeriod = Time.Now - lastReselectStateTime < QuickReselectSeconds ? reselectStateTimesInShortPeriod + 1 : 0;
        lastReselectStateTime = Time.Now;
        EnterState(InstanceState(reselectStateTimesInShortPeriod > MaxQuickReselects ? AIPlaneStateType.FallBack : picked));
    }

    /// <summary>
    /// The state for a type that the picker has selected. States of campaigns and commands can't be selected and give the fall-back state, except for
    /// an escort pilot without a target, who flies beside the airliner.
    /// </summary>
    public IAIPlaneState InstanceState(AIPlaneStateType stateType)
    {
        var isForCommands = stateType is >= AIPlaneStateType.CampaignState1 and <= AIPlaneStateType.WingmanRespGather and not AIPlaneStateType.NoTargetEscort;
        return isForCommands ? majorStates[AIPlaneStateType.FallBack] : majorStates.GetValueOrDefault(stateType) ?? majorStates[AIPlaneStateType.FallBack];
    }

    public bool IsStateActive(AIPlaneStateType stateType) => CurrentStateType == stateType;

    /// <summary>Starts an aerobatic manoeuvre, unless one is in progress.</summary>
    public void StartAerobatic(AIAerobaticType aerobaticType)
    {
        if (AerobaticState.AerobaticType == AIAerobaticType.none) AerobaticState.StartAerobatic(aerobaticType);
    }

    /// <summary>Starts an aerobatic manoeuvre like <see cref="StartAerobatic"/>, unless it would end in the ground or outside the flight box.</summary>
    public void StartAerobaticIfClear(AIAerobaticType aerobaticType)
    {
        if (AIObstacles.HasRoomFor(Entity.AITrans, aerobaticType)) StartAerobatic(aerobaticType);
    }

    /// <summary>Leaves all states. The machine can't be used afterwards.</summary>
    public override void ClearAllState()
    {
        foreach (var state in globalStateList) state.Exit();
        globalStateList.Clear();
        base.ClearAllState();
        FireStateMachine.ClearAllState();
        SearchTargetStateMachine.ClearAllState();
    }

    void InitGlobalState()
    {
        var mode = BattleContext.GameMode;
        Add<AIPlaneGlobalState_GlobalFirst>();
        Add<AIPlaneGlobalState_Sample>();
        Add<AIPlaneGlobalState_SpeedAdjust>();
        if (mode == GameMode.NEXO_AirIntercept) Add<AIPlaneGlobalState_AvoidDroneCarrier>();
        if (GameModeHelper.IsCampaignMode(mode)) Add<AIPlaneGlobalState_AvoidSpaceElevator>();
        Add<AIPlaneGlobalState_AvoidObstacleV5>();
        Add<AIPlaneGlobalState_AvoidOutRange>();
        Add<AIPlaneGlobalState_GlobalAerobatic>();
        if (BattleContext.HasBattleFlag) Add<AIPlaneGlobalState_GlobalFlagTrigger>();
        Add<AIPlaneGlobalState_GlobalEtcTrigger>();
        foreach (var state in globalStateList) state.Enter(Entity);

        void Add<T>() where T : IAIPlaneState, new() => globalStateList.Add(Entity.InstanceState<T>());
    }

    IAIPlaneState? RunGlobalStates()
    {
        foreach (var state in globalStateList)
            if (state.Excute())
                return state;

        return null;
    }
}
