/*
 * Finds the carrier and draws a place beside it on entry, then steers to that place as the carrier
 * moves. Every two seconds it looks for enemies near the escort itself; finding one sets it as the
 * attack target and ends the state, as does losing the carrier.
 */
namespace Zarn;

/// <summary>Flies beside a friendly plane that carries the enemy's flag, and attacks whoever comes near.</summary>
public class AIPlaneState_Flag_Protect : AIPlaneState_CfgState
{
    const float CheckEnemyInterval = 2;
    const float EnemySqrDis = 3000 * 3000;

    readonly List<UnitManager> candidates = [];
    BattleFlag? enemyFlag;
    UnitManager? friendNeedProtect;
    float rotateAngle; // degrees from the carrier's heading to the escort's place
    float distance;
    AITimer enemyCheck;

    public override AIPlaneStateType StateType => AIPlaneStateType.Flag_Protect;

    protected override AIStateChecks Checks => AIStateChecks.None;

    bool HasCarrier => enemyFlag is { flagStatus: BattleFlagStatus.Moving } && friendNeedProtect.Exists() && friendNeedProtect.IsAlive;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        enemyFlag = BattleFlagMgr.GetEnemyBattleFlag(entity.Unit.Camp);
        if (enemyFlag is { flagStatus: BattleFlagStatus.Moving }) friendNeedProtect = BattleContext.GetUnit(enemyFlag.hashCode);
        // Gives 75° to 105° to either side with equal chance, so the escort's place is roughly
        // abeam of the carrier.
        rotateAngle = Rng.Range(75, 105) * (Rng.Range(0, 100) < 50 ? -1 : 1);
        distance = Rng.Range(200, 400);
        enemyCheck.Start(CheckEnemyInterval);
    }

    /// <summary>A random living enemy within a distance; null if there is none.</summary>
    public UnitManager? FindRandomTargetByDis(float sqrDis)
    {
        // The list is reused between searches, so units from the last one must be removed first.
        candidates.Clear();
        foreach (var unit in BattleContext.GetAllUnits())
            if (entity.IsEnemy(unit) && Vector3.DistanceSquared(unit.Transform.Position, Plane.Position) < sqrDis)
                candidates.Add(unit);

        return candidates.Count == 0 ? null : candidates[Rng.Range(0, candidates.Count)];
    }

    /// <summary>
    /// The order matters: without a carrier no new target is set, and Rotate can rely on the
    /// carrier being there.
    /// </summary>
    protected override bool IsOver() => !HasCarrier || HasFoundEnemy() || base.IsOver();

    protected override void Rotate()
    {
        var carrier = friendNeedProtect!.ViewRoot();
        SteerTo(carrier.Position + Mathx.Normalize(AIUtils.Yaw(carrier.Forward, rotateAngle)) * distance);
    }

    bool HasFoundEnemy()
    {
        // The timer is asked first, so that the search through the units doesn't run every frame.
        if (!enemyCheck.Every(CheckEnemyInterval) || FindRandomTargetByDis(EnemySqrDis).OrNull() is not { } enemy) return false;
        entity.SetAttackTarget(enemy);
        return true;
    }
}
