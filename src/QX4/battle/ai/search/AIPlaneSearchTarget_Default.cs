/*
 * Searches on a timer while there is no target, may redraw while there is one, and reacts to hits.
 * Excute handles the first two after the pending base-defence switch and leaves the selection to
 * SearchTargetStateMachine. OnApplyDamage arrives separately through Messenger and can set the
 * attacker as target directly. Enter subscribes to the damage messages and Exit unsubscribes, so
 * the two must be called in pairs.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>Decides when a brain selects a new target, at random or because a unit has hit it.</summary>
public partial class AIPlaneSearchTarget_Default : AIPlaneState
{
    const float SearchTargetInterval = 8;
    const float SwitchTargetInterval = 8;
    const float FightbackTargetInterval1 = 5; // after keeping the target
    const float FightbackTargetInterval2 = 15; // after switching to the attacker

    AITimer searchTimer;
    AITimer switchTimer;
    AITimer fightbackTimer;
    bool hasTargetLastFrame;

    public override AIPlaneStateType StateType => AIPlaneStateType.SearchTarget_Default;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);

        // Brains that are built in the same frame search at different times.
        searchTimer.Start(Rng.Range(0, SearchTargetInterval));
        switchTimer.Start(Rng.Range(0, SwitchTargetInterval));
        buildingTimer.Start(CheckEnemyBaseBuildingInterval);
        (fightbackTimer, hasTargetLastFrame) = (default, false);
        Messenger<int, int>.AddListener(MessengerName.MSG_ApplyDamage, OnApplyDamage);
    }

    /// <summary>
    /// Without this, the messenger would go on calling a state that its brain has already left.
    /// </summary>
    public override void Exit() => Messenger<int, int>.RemoveListener(MessengerName.MSG_ApplyDamage, OnApplyDamage);

    public override bool Excute()
    {
        CheckDelaySwitchTargetUpdate();
        CheckEnemyBaseBuildingUpdate();

        var hasTarget = entity.HasTarget;
        // A target lost since the last call is replaced at once, without waiting for the timer or
        // drawing against searchTargetSucProb. If that search finds nothing, the next one depends
        // on both again.
        var searches = hasTarget
            ? !entity.KeepsTarget && switchTimer.Every(SwitchTargetInterval) && WantsNewDraw()
            : hasTargetLastFrame || (searchTimer.Every(SearchTargetInterval) && Rng.Chance(entity.BehaviourParam.searchTargetSucProb));
        if (searches) Machine.SearchTargetStateMachine.SearchTargetByWeight();
        hasTargetLastFrame = hasTarget;
        return false;
    }

    /// <summary>Called for the damage of every unit. An exception is logged and doesn't affect the unit that was hit.</summary>
    public void OnApplyDamage(int sufferHashCode, int attackerHashCode)
    {
        try
        {
            if (!entity.PlaneAction.IsAlive) return;
            OnApplyDamage_BaseDefenseBattle(sufferHashCode, attackerHashCode);
            if (sufferHashCode == entity.Unit.HashCode) FightBack(BattleContext.GetUnit(attackerHashCode));
        }
        catch (Exception exception)
        {
            Debugger.LogError(exception);
        }
    }

    bool WantsNewDraw()
    {
        var bestOther = 0f;
        foreach (var unit in BattleContext.GetAllUnits())
            if (unit != entity.AttackTargetUnit)
                bestOther = MathF.Max(bestOther, entity.CalcTargetWeight(unit));

        return bestOther > 0 && Rng.Chance(1.5f * entity.CalcTargetWeight(entity.AttackTargetUnit) / bestOther);
    }

    void FightBack(UnitManager? attacker)
    {
        // The timer is tested last, so only a hit by a living attacker, on a pilot without orders,
        // uses up the interval.
        if (entity.IsUnderOrders || !attacker.Exists() || !attacker.IsAlive || !fightbackTimer.Every(FightbackTargetInterval1)) return;
        if (entity.HasTarget)
        {
            if (entity.AttackTargetUnit == attacker) return;
            var attackerWeight = entity.CalcTargetWeight(attacker);
            var both = attackerWeight + entity.CalcTargetWeight(entity.AttackTargetUnit);
            // With weights of 3 for the attacker and 1 for the present target, the chance to
            // switch is 3 / 4; if both are 0, the switch is certain.
            if (both > 0 && !Rng.Chance(attackerWeight / both)) return;
        }

        entity.SetAttackTarget(attacker);
        fightbackTimer.Start(FightbackTargetInterval2);
    }
}
