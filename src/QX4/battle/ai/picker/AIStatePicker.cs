using Zarn.QX4;
using static Zarn.AIPlaneStateType;

namespace Zarn;

/// <summary>
/// Selects a brain's next major state. The table "aiPlaneStateCond" defines which states fit the situation, and "aiPlaneStateArg" the probability of
/// each at the pilot's level.
/// </summary>
public class AIStatePicker(AIPlaneEntity aiEntity)
{
    const float PlayerSqrDistanceToFlag = 2500 * 2500;
    const float PlayerDegreesToFlag = 20; // off the nose

    readonly OrderedDictionary<AIPlaneStateType, AIStateEnterCond> conditionDic = [];
    readonly AIAttackTargetStatus cacheTargetStatus = new();
    readonly List<AIPlaneStateType> candidates = [];

    static AiPlaneStateArgCfgData Args => CfgDataCollection.GetAiPlaneStateArgCfgData();

    /// <summary>Builds the conditions for the current mode and weapons. They are not rebuilt when those change.</summary>
    public void Init()
    {
        foreach (var row in CfgDataCollection.GetAiPlaneStateCondCfgData().DataList.Where(row => SuitsMode(row.stateType)))
            conditionDic[row.stateType] = new AIStateEnterCond(row.target, row.areaT2A, row.areaA2T, AdaptCfgDis(row.minDis), AdaptCfgDis(row.maxDis));

        candidates.EnsureCapacity(conditionDic.Count);
    }

    /// <summary>Converts a distance in the table to metres: -1 is endless, -2 the cannon's range and -3 the missile's lock range.</summary>
    public float AdaptCfgDis(int cfgDis) => cfgDis switch
    {
        -1 => float.MaxValue,
        -2 => aiEntity.PlaneAction.CannonProperty?.Distance ?? 0,
        -3 => aiEntity.PlaneAction.MissilePropertyToAir?.LockDistance ?? 0,
        _ => cfgDis,
    };

    public AIStateEnterCond? GetStateEnterCond(AIPlaneStateType stateType) => conditionDic.GetValueOrDefault(stateType);

    /// <summary>Selects a state; <see cref="Null"/> if none fits.</summary>
    public AIPlaneStateType PickAIStateType() => ChooseState(CheckCanEnterStateList(cacheTargetStatus), aiEntity.BehaviourLevel, cacheTargetStatus);

    /// <summary>The states that fit the current situation. The next call overwrites the list.</summary>
    public List<AIPlaneStateType> CheckCanEnterStateList(AIAttackTargetStatus targetStatus)
    {
        aiEntity.CalcTargetDetail(targetStatus);
        candidates.Clear();
        foreach (var (stateType, condition) in conditionDic)
            if (condition.IsMetBy(targetStatus) && Time.Now >= aiEntity.BlockStates.GetValueOrDefault(stateType) && IsNeeded(stateType))
                candidates.Add(stateType);

        return candidates;
    }

    /// <summary>Selects a state at random by weight. If all weights are 0, it is the first one.</summary>
    public AIPlaneStateType ChooseState(List<AIPlaneStateType> states, int level, AIAttackTargetStatus targetStatus)
    {
        Span<float> weights = stackalloc float[states.Count];
        var total = 0f;
        for (var i = 0; i < states.Count; i++)
        {
            var byLevel = Args.GetAiPlaneStateArgCfgItem(states[i])?.lvProb;
            weights[i] = level >= 1 && level <= byLevel?.Count ? ModifyChooseStateProb(byLevel[level - 1], states[i], targetStatus) : 0;
            total += weights[i];
        }

        var draw = Rng.Range(0, total);
        for (var i = 0; i < states.Count; i++)
        {
            if (draw <= weights[i]) return states[i];
            draw -= weights[i];
        }

        return Null;
    }

    /// <summary>Scales a state's weight by the kind of target and for melee modes.</summary>
    public float ModifyChooseStateProb(float curProb, AIPlaneStateType stateType, AIAttackTargetStatus targetStatus)
    {
        if (targetStatus.hasTarget && aiEntity.HasTarget) curProb *= Args.GetEnemyUnitTypeProbScale(stateType, aiEntity.AttackTargetUnit.UnitType);
        return BattleContext.IsMeleeMode ? curProb * Args.GetMeleeProbScale(stateType) : curProb;
    }

    /// <summary>True if somebody of that side has the enemy's flag, or is on the way to it.</summary>
    public static bool IsAnyTeamateGrabbingBattleFlag(Camp camp)
    {
        if (BattleFlagMgr.GetEnemyBattleFlag(camp) is not { } flag) return false;
        if (flag.flagStatus == BattleFlagStatus.Moving || IsPlayerGrabbing(flag, camp)) return true;
        foreach (var entity in BattleContext.AiPlaneEntityList)
            if (entity.Unit.Camp == camp && entity.Unit.IsAlive && entity.IsMajorStateActive(Flag_Capturing)) return true;

        return false;
    }

    /// <summary>True if a player of that side is close to the flag and flies straight at it. AI pilots then leave it to the player.</summary>
    public static bool IsPlayerGrabbing(BattleFlag flag, Camp camp)
    {
        foreach (var unit in BattleContext.GetAllUnits())
            if (unit.OrNull() is { UnitManType: UnitManType.Player, IsAlive: true } && unit.Camp == camp && unit.ViewRoot().OrNull() is { } plane
                && Vector3.DistanceSquared(plane.Position, flag.position) < PlayerSqrDistanceToFlag
                && AIUtils.AngleOffNose(plane, flag.position) < PlayerDegreesToFlag)
                return true;

        return false;
    }

    /// <summary>One AI pilot of a side goes for the flag while the others fight, and only a flying airliner is escorted.</summary>
    bool IsNeeded(AIPlaneStateType stateType) => stateType switch
    {
        Flag_Capturing => !IsAnyTeamateGrabbingBattleFlag(aiEntity.Unit.Camp),
        NoTargetEscort => BattleContext.PrimeUnit.OrNull() is { IsAlive: true },
        _ => true,
    };

    static bool SuitsMode(AIPlaneStateType stateType) => stateType switch
    {
        >= Flag_Capturing and <= Flag_Recapture => BattleContext.HasBattleFlag,
        CampaignState1 => BattleContext.GameMode == GameMode.NEXO_AirIntercept,
        CampaignState3 => false,
        >= CampaignState2 and <= NoTargetEscort => BattleContext.GameMode == GameMode.NEXO_ESCORTAIRBUS,
        _ => true,
    };
}
