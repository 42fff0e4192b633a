using static Zarn.AIPlaneStateType;

namespace Zarn;

/// <summary>
/// Makes pilots bring a taken flag home, hunt the enemy who has their own, fetch it where it was dropped, and escort the friend who carries one
/// while their own is safe.
/// </summary>
public class AIPlaneGlobalState_GlobalFlagTrigger : AIPlaneState
{
    const float CheckInterval = 2;
    const float CheckInterval2 = 5;
    const float CheckInterval3 = 5;
    const float ReactionProb = 0.8f;

    AITimer carrierCheck;
    AITimer escortCheck;
    AITimer recaptureCheck;

    public override AIPlaneStateType StateType => GlobalFlagTrigger;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        carrierCheck.Start(CheckInterval);
        escortCheck.Start(CheckInterval2);
        recaptureCheck.Start(CheckInterval3);
    }

    public override bool Excute()
    {
        if (carrierCheck.Every(CheckInterval) && BringHome()) return false;
        if (escortCheck.Every(CheckInterval2) && HuntOrEscort()) return false;
        if (recaptureCheck.Every(CheckInterval3)) Recapture();
        return false;
    }

    /// <summary>Flies home with the enemy's flag. If the own flag isn't at home, the pilot goes for that first.</summary>
    bool BringHome()
    {
        if (!BattleFlagMgr.IsUnitCapturingFlag(entity.Unit) || BattleFlagMgr.GetBattleFlag(entity.Unit.Camp) is not { } ownFlag) return false;
        if (ownFlag.flagStatus == BattleFlagStatus.AtTheBase) return Force(Flag_Holding);
        if (ownFlag.flagStatus == BattleFlagStatus.Idle) return Force(Flag_Recapture);

        return Hunt(ownFlag);
    }

    /// <summary>Attacks the enemy who carries the own flag.</summary>
    bool Hunt(BattleFlag ownFlag)
    {
        var thief = BattleContext.GetUnit(ownFlag.hashCode);
        if (!thief.Exists() || (entity.HasTarget && entity.AttackTargetUnit == thief)) return false;
        entity.SetAttackTarget(thief);
        Machine.ReselectState();
        return true;
    }

    /// <summary>Hunts for the own flag or escorts a friend with the enemy's. The own flag comes first: nobody scores while it is away.</summary>
    bool HuntOrEscort() => BattleFlagMgr.GetBattleFlag(entity.Unit.Camp) switch
    {
        { flagStatus: BattleFlagStatus.Moving } ownFlag => !Machine.IsStateActive(Flag_Capturing) && Rng.Chance(ReactionProb) && Hunt(ownFlag),
        { flagStatus: BattleFlagStatus.AtTheBase } => Escort(),
        _ => false,
    };

    bool Escort() =>
        BattleFlagMgr.GetEnemyBattleFlag(entity.Unit.Camp) is { flagStatus: BattleFlagStatus.Moving } flag && flag.hashCode != entity.Unit.HashCode
        && Rng.Chance(ReactionProb) && Force(Flag_Protect);

    void Recapture()
    {
        if (BattleFlagMgr.GetBattleFlag(entity.Unit.Camp) is { flagStatus: BattleFlagStatus.Idle } && Rng.Chance(ReactionProb)) Force(Flag_Recapture);
    }

    /// <summary>Enters a state. False if it is already the current one.</summary>
    bool Force(AIPlaneStateType stateType)
    {
        if (Machine.IsStateActive(stateType)) return false;
        Machine.ForceState(stateType);
        return true;
    }
}
