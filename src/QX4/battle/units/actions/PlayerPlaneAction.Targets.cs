namespace Zarn;

/// <summary>Selects the enemies that missiles may lock. <see cref="TargetLockerManager"/> then locks exactly these candidates.</summary>
public partial class PlayerPlaneAction
{
    /// <summary>Enemies that the lists have room for from the start.</summary>
    const int MostTargets = 32;

    /// <summary>Every air unit that could be locked in this frame, nearest first.</summary>
    readonly List<UnitManager> allAirTargets = new(MostTargets);

    /// <summary>The squared distances of <see cref="allAirTargets"/>, in the same order.</summary>
    readonly List<float> airTargetSqrDistances = new(MostTargets);

    readonly List<UnitManager> lockAirTargets = new(MostTargets);

    /// <summary>Targets that the next-target button has already offered, so that it goes round all of them.</summary>
    readonly List<UnitManager> airMissileAlreadyLockedList = new(MostTargets);

    TargetLockerManager? targetLockerManager;
    float airMissileLockDisSqr;
    float groundMissileLockDisSqr;

    /// <summary>The air units that are locked or being locked.</summary>
    public List<UnitManager> LockAirTargets => lockAirTargets;

    /// <summary>The ground unit that is locked or being locked.</summary>
    public UnitManager? GroundMissileGlobalTarget { get; private set; }

    /// <summary>The living units that an order to attack is about: whatever is locked or being locked.</summary>
    public IEnumerable<UnitManager> OrderTargets => lockAirTargets.Append(GroundMissileGlobalTarget).Where(unit => unit.Exists() && unit.IsAlive)!;

    /// <summary>The root of the first air unit whose lock is complete.</summary>
    public Transform? LockedTarget { get; private set; }

    public Transform? GroundMissileLockedTarget { get; private set; }

    public int AirMissileCanLockCntOnce => MissilePropertyToAir?.LookCntOnce ?? 1;

    float AntiInterference => UnitProperty?.AntiInterference ?? 0;

    public void SetAirMissileLockedTarget(Transform? target) => LockedTarget = target;

    public void SetGroundMissileLockedTarget(Transform? target) => GroundMissileLockedTarget = target;

    /// <summary>True if a unit is a living enemy in range, in view and not hidden by terrain.</summary>
    public bool CanAirMissileLockTarget(UnitManager? unit, out float sqrDistance)
    {
        sqrDistance = 0;
        if (!IsEnemyFor(MissilePropertyToAir, unit) || !targetLockerManager.Exists()) return false;
        sqrDistance = SqrDistanceTo(unit!.Transform);
        return IsInAirLockView(unit, unit.Transform) && targetLockerManager.CheckObstacle(unit.Transform, MathF.Sqrt(sqrDistance));
    }

    /// <summary>True if the player can switch to other targets.</summary>
    public bool CanChangeAirMissileGlobalTarget() => AirMissileCanLockCntOnce < allAirTargets.Count;

    /// <summary>Switches to other targets: the nearest ones that haven't been selected yet. When all have been, it starts again.</summary>
    public void ChangeAirMissileGlobalTarget()
    {
        if (lockAirTargets.Count == allAirTargets.Count) return;
        var offered = airMissileAlreadyLockedList;
        AppendMissing(offered, lockAirTargets, int.MaxValue);
        var fresh = lockAirTargets.Count > 0 ? allAirTargets.FindAll(unit => !offered.Contains(unit)) : [];

        var cap = AirMissileCanLockCntOnce;
        lockAirTargets.Clear();
        AppendMissing(lockAirTargets, fresh, cap);
        AppendMissing(lockAirTargets, fresh.Count > 0 ? offered : allAirTargets, cap);
        if (fresh.Count < cap) offered.Clear();
        AppendMissing(offered, lockAirTargets, int.MaxValue);
        PublishGlobalTarget();
    }

    /// <summary>Updates the missile lock after a missile has changed.</summary>
    public void RefreshTargetLockerManagerPara()
    {
        RefreshLockValues();
        targetLockerManager.OrNull()?.SetPara(this, MissilePropertyToAir, MissilePropertyToGround);
    }

    static void AppendMissing(List<UnitManager> list, List<UnitManager> source, int maxCount)
    {
        foreach (var unit in source)
            if (list.Count < maxCount && !list.Contains(unit))
                list.Add(unit);
    }

    /// <summary>Reads the lock distances again after a missile's values have changed. Running locks go on.</summary>
    void RefreshLockValues()
    {
        airMissileLockDisSqr = MathF.Pow(MissilePropertyToAir?.LockDistance ?? 0, 2);
        groundMissileLockDisSqr = MathF.Pow(MissilePropertyToGround?.LockDistance ?? 0, 2);
        targetLockerManager.OrNull()?.SetLockValues(MissilePropertyToAir, MissilePropertyToGround);
    }

    void SearchTargetLikeLocker()
    {
        allAirTargets.Clear();
        airTargetSqrDistances.Clear();
        foreach (var unit in BattleContext.GetAllUnits())
        {
            if (!CanAirMissileLockTarget(unit, out var sqrDistance))
            {
                airMissileAlreadyLockedList.Remove(unit);
                continue;
            }

            var place = airTargetSqrDistances.BinarySearch(sqrDistance);
            if (place < 0) place = ~place;
            allAirTargets.Insert(place, unit);
            airTargetSqrDistances.Insert(place, sqrDistance);
        }
    }

    /// <summary>
    /// Updates the list of lockable targets. Units stay in it while they are in range and in view, even behind a hill. Free places go to the nearest
    /// other ones.
    /// </summary>
    void ChangeGlobalTargetLikeLocker()
    {
        for (var i = lockAirTargets.Count - 1; i >= 0; i--)
        {
            var unit = lockAirTargets[i];
            if (RootOf(unit).OrNull() is { WorldObject.ActiveInScene: true } root && IsInAirLockView(unit, root)) continue;
            lockAirTargets.RemoveAt(i);
            airMissileAlreadyLockedList.Remove(unit);
        }

        var cap = AirMissileCanLockCntOnce;
        if (cap >= allAirTargets.Count) lockAirTargets.Clear(); // there is a place for each
        AppendMissing(lockAirTargets, allAirTargets, cap);
        if (lockAirTargets.Count > cap) lockAirTargets.RemoveRange(cap, lockAirTargets.Count - cap);

        GroundMissileGlobalTarget = ChooseGroundTarget();
        PublishGlobalTarget();
    }

    /// <summary>The ground target: the present one while it stays in range and in view, otherwise the nearest in view.</summary>
    UnitManager? ChooseGroundTarget()
    {
        var (current, limit) = (GroundMissileGlobalTarget, groundMissileLockDisSqr);
        if (RootOf(current).OrNull() is { } root && current!.IsAlive && SqrDistanceTo(root) <= limit && LockView.Contains(root)) return current;

        UnitManager? best = null;
        foreach (var unit in BattleContext.GetAllUnits())
        {
            if (!IsEnemyFor(MissilePropertyToGround, unit) || unit.Action.OrNull()?.GodMode == 1) continue;
            var sqrDistance = SqrDistanceTo(unit.Transform);
            if (sqrDistance <= limit && LockView.Contains(unit.Transform)) (best, limit) = (unit, sqrDistance);
        }

        return best;
    }

    bool IsEnemyFor(MissileProperty? missile, UnitManager? unit) =>
        missile != null && unit.Exists() && unit != UnitManager && unit.IsAlive && BattleContext.IsEnemyCampCur(UnitManager.Camp, unit.Camp)
        && unit.targetManager.Exists() && unit.targetManager.CanBeLockedBy(missile.TargetType);

    bool IsInAirLockView(UnitManager unit, Transform node) =>
        SqrDistanceTo(node) <= unit.GetOtherLock2MeDis(airMissileLockDisSqr, AntiInterference) && LockView.Contains(node);

    static Transform? RootOf(UnitManager? unit) => (unit.OrNull()?.Keeper).OrNull()?.Root;

    float SqrDistanceTo(Transform other) => Vector3.DistanceSquared(Transform.Position, other.Position);

    void PublishGlobalTarget() => BattleContext.GlobalTarget = lockAirTargets is [var only] ? only : null;
}
