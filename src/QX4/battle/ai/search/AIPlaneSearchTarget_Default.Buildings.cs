/*
 * Keeps at most one pending target switch, as a hash code and a countdown in seconds. The periodic
 * scan of enemy buildings and the damage messages both fill it through SwitchLater, and a newer
 * switch overwrites an older one. Excute runs the countdown before its own search, so a switch
 * that falls due counts as the present target in the same call.
 */
using Zarn.QX4;

namespace Zarn;

// Base defence: a pilot turns, after a random delay, on a damaged enemy building or on whoever damages an own one.
public partial class AIPlaneSearchTarget_Default
{
    const float CheckEnemyBaseBuildingInterval = 5;
    const float FinishOffDistance = 2000;
    const float DefendDistance = 5000;
    const float PauseAfterSwitch = 15;
    const float LongestSwitchDelay = 5;

    AITimer buildingTimer;
    float switchTargetDelay; // seconds left; no switch is pending at 0 or below
    int delayTargetHashCode;

    static bool IsBaseDefense => GameModeHelper.IsBaseDefenseBattle(BattleContext.GameMode);

    void CheckDelaySwitchTargetUpdate()
    {
        if (switchTargetDelay <= 0) return;
        switchTargetDelay -= Time.Delta;
        if (switchTargetDelay > 0) return;
        var unit = BattleContext.GetUnit(delayTargetHashCode);
        // Up to 5 seconds have passed since the switch was queued, so the unit is looked up and
        // tested only now.
        if (entity.IsEnemy(unit)) entity.SetAttackTarget(unit);
    }

    void CheckEnemyBaseBuildingUpdate()
    {
        // The timer is tested last, so a blocked trigger doesn't use up an interval.
        if (!IsBaseDefense || entity.IsBlockTrigger(AIPlaneTriggerType.T26) || !buildingTimer.Every(CheckEnemyBaseBuildingInterval)) return;
        foreach (var unit in BattleContext.GetAllUnits())
        {
            if (!entity.IsEnemy(unit) || unit.UnitType != UnitType.Building || !IsDamagedWithin(unit, FinishOffDistance)) continue;
            SwitchLater(unit.HashCode, AIPlaneTriggerType.T26);
            return;
        }
    }

    void OnApplyDamage_BaseDefenseBattle(int sufferHashCode, int attackerHashCode)
    {
        if (!IsBaseDefense || entity.IsBlockTrigger(AIPlaneTriggerType.T25)) return;
        if (BattleContext.GetUnit(sufferHashCode).OrNull() is not { IsAlive: true, UnitType: UnitType.Building } building || entity.IsEnemy(building)) return;
        // Set before the damage test, so a burst of hits costs one evaluation in 5 seconds; a
        // queued switch then sets 15.
        entity.SetBlockTrigger(AIPlaneTriggerType.T25, CheckEnemyBaseBuildingInterval);
        if (IsDamagedWithin(building, DefendDistance)) SwitchLater(attackerHashCode, AIPlaneTriggerType.T25);
    }

    bool IsDamagedWithin(UnitManager building, float distance) =>
        building.Action.Exists() && building.Action.GetHpProgress() < 0.5f
        && Vector3.DistanceSquared(building.Transform.Position, Plane.Position) < distance * distance;

    void SwitchLater(int hashCode, AIPlaneTriggerType trigger)
    {
        entity.SetBlockTrigger(trigger, PauseAfterSwitch);
        (switchTargetDelay, delayTargetHashCode) = (Rng.Range(0, LongestSwitchDelay), hashCode);
    }
}
