using Zarn.QX4;
using static Zarn.AIPlaneStateType;

namespace Zarn;

/// <summary>Forces a major state when the game mode calls for it: a crowded melee, a lost airliner, a pilot who strays, a target that turns invincible.</summary>
public class AIPlaneGlobalState_GlobalEtcTrigger : AIPlaneState
{
    const float CheckIntervalTx1 = 1;
    const float CheckMeleeInterval = 10;
    const float PauseAfterLeavingMelee = 20;
    const float CheckIntervalT30 = 2;
    const float RejoinInterval = 5;
    const float RejoinSqrDistance = 5000 * 5000;

    AITimer invincibleCheck;
    AITimer meleeCheck;
    AITimer escortCheck;
    AITimer rejoinCheck;
    bool isTargetAttackable;

    public override AIPlaneStateType StateType => GlobalEtcTrigger;

    static GameMode Mode => BattleContext.GameMode;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        isTargetAttackable = false;
        Arm(ref invincibleCheck, CheckIntervalTx1, Mode == GameMode.NEXO_AirIntercept);
        Arm(ref meleeCheck, CheckMeleeInterval, BattleContext.IsMeleeMode);
        Arm(ref escortCheck, CheckIntervalT30, Mode == GameMode.NEXO_ESCORTAIRBUS && entity.Unit.Camp == Camp.Blue);
        Arm(ref rejoinCheck, RejoinInterval, GameModeHelper.IsCampaignMode(Mode));
    }

    public override bool Excute()
    {
        if (invincibleCheck.Every(CheckIntervalTx1)) DropInvincibleTarget();
        return (meleeCheck.Every(CheckMeleeInterval) && LeaveCrowd())
            || (rejoinCheck.Every(RejoinInterval) && Rejoin())
            || (escortCheck.Every(CheckIntervalT30) && !IsAlive(BattleContext.PrimeUnit) && Force(NoTargetEscort));
    }

    static void Arm(ref AITimer timer, float interval, bool armed) => timer.Start(armed ? interval : float.PositiveInfinity);

    static bool IsAlive(UnitManager? unit) => unit.Exists() && unit.IsAlive;

    /// <summary>Gives up a target that has become invincible. One that was invincible from the start is kept.</summary>
    void DropInvincibleTarget()
    {
        if (!entity.HasTarget) return;
        var wasAttackable = isTargetAttackable;
        isTargetAttackable = !entity.AttackTargetUnit.IsInvincible;
        if (isTargetAttackable || !wasAttackable) return;
        entity.SetAttackTarget(null);
        Machine.ReselectState();
    }

    bool LeaveCrowd()
    {
        if (!entity.HasTarget) return false;
        var (count, _) = AIPlaneState_MoveAwayMeleeCenter.MeasureCrowd(Target.Position);
        if (count <= 4 || !Rng.Chance(count * 0.2f - 0.3f)) return false;
        Machine.ForceState(MoveAwayMeleeCenter);
        meleeCheck.Start(PauseAfterLeavingMelee);
        return true;
    }

    /// <summary>A campaign pilot flies back when he strays from the unit that his battle is about, and a wingman without orders from his leader.</summary>
    bool Rejoin()
    {
        if (entity.IsUnderOrders || Machine.IsStateActive(WingmanRespGather)) return false;
        if (entity.Unit.IsWingman()) return IsFarFrom(AICfg.GetLeaderUnit(entity.Unit)) && Force(CampaignState3);
        if (!AICfg.IsAiPlayer(entity.PlaneAction.AiID) || !IsFarFrom(BattleContext.PrimeUnit)) return false;
        if (Mode == GameMode.NEXO_AirIntercept) return Force(CampaignState1);
        return Machine.CurrentStateType is not (AttackAirbusStage1 or AttackAirbusStage2) && Force(CampaignState2);
    }

    bool IsFarFrom(UnitManager? unit) => IsAlive(unit) && Vector3.DistanceSquared(unit!.Transform.Position, Plane.Position) >= RejoinSqrDistance;

    /// <summary>Enters a state. False if it is already the current one.</summary>
    bool Force(AIPlaneStateType stateType)
    {
        if (Machine.IsStateActive(stateType)) return false;
        Machine.ForceState(stateType);
        return true;
    }
}
