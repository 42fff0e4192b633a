/*
 * Each frame the launcher either searches for a target or works on the one it holds. SearchTarget
 * draws one unit from the candidates; TryFire turns the barrel towards it, launches once the
 * reload has run out and then lets it go, so the next missile gets a new draw. The scheduled
 * obstacle check can drop the target in between. BuildUnit has to come first, as it supplies the
 * missile and switches the updates on.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>A missile launcher on the ground or on a ship. After each reload it fires at a random enemy within its lock range.</summary>
public class MissileBatteryAction : BatteryActionBase
{
    /// <summary>The share of a reload for which the launcher is shown empty.</summary>
    const float EmptyShare = 0.6f;

    readonly List<UnitManager> cacheTargets = new(16);
    UnitManager? targetUnitManager;
    float lastFireMissileTime;
    float reloadTime;
    float minInterval;
    float maxInterval;

    public UnitManager? AttackTargetUnit => targetUnitManager;

    /// <summary>The missile's lock range; it cannot be set.</summary>
    public override float AttackRange { get => MissilePropertyToAir?.LockDistance ?? 0; set { } }

    public override Vector3 GetMissileFirePosition(int weaponId, bool isLeft) => VirtualBarrel.muzzleTrans.Position;

    public override Quaternion GetMissileFireRotation(int weaponId, bool isLeft) => VirtualBarrel.muzzleTrans.Rotation;

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        MissilePropertyToAir = unitData.Get<MissileProperty>(CloudMsgKey.MissileProperty) ?? throw new FormatException("A missile battery without a missile.");
        ScheduleObstacleCheck(nameof(CheckObstacleBetweenTarget));
        (minInterval, maxInterval) = (0.75f * MissilePropertyToAir.ReloadTime, 1.25f * MissilePropertyToAir.ReloadTime);
        // Varies the reload by a quarter either way: a ReloadTime of 8 gives 6 to 10 seconds.
        // TryFire draws again after each launch.
        reloadTime = Rng.Range(minInterval, maxInterval);
        Enabled = true;
    }

    /// <summary>Launches a missile at the current target.</summary>
    public void MissileFire()
    {
        var (missile, target) = (MissilePropertyToAir!, targetUnitManager.OrNull());
        MissileFire_Base(++LastMissileFireId, UnitManager, missile, 0, default, VirtualBarrel.GetFirePosition(), VirtualBarrel.GetFireRotation(target), target, isLocal: true, default);

        SendLaunch(target, isLeft: true);
        BatteryHierarchyKeeper!.ReloadModel(EmptyShare * reloadTime);
    }

    /// <summary>Gives up a target that is hidden by terrain.</summary>
    public void CheckObstacleBetweenTarget()
    {
        if (targetUnitManager.Exists() && HasObstacle(targetUnitManager.Transform)) targetUnitManager = null;
    }

    protected override void OnCreated() => Enabled = false;

    protected override void OnUpdate()
    {
        if (!CanAct) return;
        if (targetUnitManager.Exists())
            TryFire(targetUnitManager);
        else
            SearchTarget();
    }

    void SearchTarget()
    {
        // The list is reused between searches, so candidates from the last one must go first.
        cacheTargets.Clear();
        foreach (var unit in BattleContext.GetAllUnits())
            if (IsFairGame(unit) && CheckAttackRange(unit) && !HasObstacle(unit.Transform))
                cacheTargets.Add(unit);

        // With no candidate the target stays null, and the next frame searches again.
        if (cacheTargets.Count > 0) targetUnitManager = cacheTargets[Rng.Range(0, cacheTargets.Count)];
    }

    bool CheckAttackRange(UnitManager unit) => Vector3.Distance(VirtualBarrel.muzzleTrans.Position, unit.ViewRoot().Position) <= AttackRange;

    void TryFire(UnitManager target)
    {
        // Aiming is tested first so that the barrel keeps tracking the target during the reload.
        if (!VirtualBarrel.TryAimAt(target.ViewRoot().Position) || Time.Now <= lastFireMissileTime + reloadTime) return;
        // A dead target is dropped without a launch, which leaves the running reload as it was.
        if (target.IsAlive)
        {
            MissileFire();
            (reloadTime, lastFireMissileTime) = (Rng.Range(minInterval, maxInterval), Time.Now);
        }

        targetUnitManager = null;
    }
}
