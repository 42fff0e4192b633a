using System.Diagnostics.CodeAnalysis;
using Nexo;
using Zarn.QX4;

namespace Zarn;

public partial class AIPlaneEntity
{
    const float FlagCarrierWeight = 4;
    const float BuildingWeight = 5;
    const float ElevatorWeight = 12; // for drones, which are sent against it

    public Transform? AttackTarget { get; private set; }

    public UnitManager? AttackTargetUnit
    {
        get;
        set => (field, AttackTarget) = (value, value.OrNull()?.Keeper.OrNull()?.Root);
    }

    [MemberNotNullWhen(true, nameof(AttackTarget), nameof(AttackTargetUnit))]
    public bool HasTarget => AttackTargetUnit.Exists() && AttackTargetUnit.IsAlive && AttackTarget.Exists();

    /// <summary>True for a wingman whose leader has ordered the attack on his target, which he keeps.</summary>
    public bool IsUnderOrders => HasTarget && MajorStateMachine.CurrentStateType is AIPlaneStateType.WingmanRespAttack or AIPlaneStateType.WingmanRespCover;

    /// <summary>See <see cref="AIUtils.MayLaunchMissile"/>.</summary>
    public bool MayLaunchMissile => AIUtils.MayLaunchMissile(AITrans, AttackTargetUnit);

    /// <summary>True if the plane looks for no other target. A drone that attacks the space elevator still reacts to attackers.</summary>
    public bool KeepsTarget => IsUnderOrders || (HasTarget && Unit.IsDrone() && AttackTargetUnit.IsSpaceElevator());

    /// <summary>The squared distance to the target; the largest float without one.</summary>
    public float SqrDistanceToTarget => AIUtils.GetSqrDisToTarget(this);

    public void SetAttackTarget(UnitManager? target) => AttackTargetUnit = target;

    /// <summary>Whether a unit is alive and may be chosen as the target.</summary>
    public bool IsEnemy([NotNullWhen(true)] UnitManager? targetUnit) =>
        targetUnit.Exists() && targetUnit.IsAlive && targetUnit != Unit
        && BattleContext.IsEnemyCampCur(Unit.Camp, targetUnit.Camp) && BattleContext.WillAttack(Unit, targetUnit);

    /// <summary>Computes the target's distance and sectors. Without a target the sectors keep their last values.</summary>
    public void CalcTargetDetail(AIAttackTargetStatus targetStatus)
    {
        (targetStatus.hasTarget, targetStatus.dis2Target) = (false, -1);
        if (!HasTarget) return;
        targetStatus.hasTarget = true;
        targetStatus.area_A = AIUtils.CalcRelativeArea(AttackTarget, AITrans.Position);
        targetStatus.area_B = AIUtils.CalcRelativeArea(AITrans, AttackTarget.Position);
        targetStatus.dis2Target = Vector3.Distance(AITrans.Position, AttackTarget.Position);
    }

    /// <summary>The weight of a target for the random choice: higher if it is near, ahead, damaged or important in this mode.</summary>
    public float CalcTargetWeight(UnitManager? targetUnit)
    {
        var root = targetUnit.OrNull()?.Keeper.OrNull()?.Root;
        if (!targetUnit.Exists() || !root.Exists() || !targetUnit.Action.Exists()) return 0;

        var location = CfgDataCollection.GetAiLocationWeightCfgData()
            .GetCfgWeight(AIUtils.CalcRelativeArea(AITrans, root.Position), Vector3.Distance(AITrans.Position, root.Position));
        var driver = targetUnit.UnitManType == UnitManType.Npc ? GradeParam.attackAiWeight : 1;
        var flag = BattleContext.HasBattleFlag && targetUnit.CaptureFlag ? FlagCarrierWeight : 1;
        var weakness = MathF.Min(PlaneAction.OriginalHp / MathF.Max(targetUnit.Action.HP, 0.00001f) + 1, 3);
        return location * driver * flag * weakness * ModeWeight(targetUnit);
    }

    /// <summary>The first missile that follows this plane and is closer than the limit.</summary>
    public MissileTrace? FindIncomingMissile(float maxSqrDistance, bool onlyBehind) => AIUtils.FindIncomingMissile(Unit, maxSqrDistance, onlyBehind);

    float ModeWeight(UnitManager target)
    {
        var player = target.UnitManType == UnitManType.Player ? GradeParam.attackPlayerWeight : 1;
        return BattleContext.GameMode switch
        {
            var mode when GameModeHelper.IsBaseDefenseBattle(mode) => target.UnitType switch
            {
                UnitType.Building => GradeParam.groudTargetWeightAdjsut * BuildingWeight,
                UnitType.CannonBattery or UnitType.MissileBattery => GradeParam.groudTargetWeightAdjsut,
                _ => 1,
            },
            GameMode.NEXO_ACT_SC => MathF.Pow(player * target.Action!.GetHpProgress(), 2),
            GameMode.NEXO_ACT_MELEE or GameMode.Demo_AI_Melee4v4 => player * MathF.Pow(8f / Math.Max(RankOf(target), 1), 2),
            GameMode.NEXO_AirIntercept when target.UnitType == UnitType.DroneCarrier => 0, // its parts are units of their own
            GameMode.NEXO_AirIntercept when Unit.IsDrone() && target.IsSpaceElevator() => ElevatorWeight,
            GameMode.NEXO_AirIntercept when target.IsDroneCarrierCore() => 0, // it is left to the players, who would win without doing anything
            GameMode.NEXO_AirIntercept when BattleContext.AirInterceptStage == 3 && target.IsDroneCarrierEngine() => 2,
            GameMode.NEXO_ESCORTAIRBUS
                when AICfg.IsCampaignNpcPlane(PlaneAction.AiID) && BattleContext.EscortAirbusStage is 1 or 3 && target.UnitType == UnitType.Airbus => 2,
            _ => 1,
        };
    }

    /// <summary>A unit's place in the melee ranking; 1 for one that has none.</summary>
    static int RankOf(UnitManager unit) => BattlefieldMgr.Exist ? BattlefieldMgr.Inst.GetPlayerAgent(unit.HashCode).OrNull()?.Rank ?? 1 : 1;
}
