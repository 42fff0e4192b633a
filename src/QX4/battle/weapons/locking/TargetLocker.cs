namespace Zarn;

/// <summary>Locks targets for one kind of missile. Each candidate goes through the states unlocked, locking and locked.</summary>
public class TargetLocker
{
    readonly List<MissileTarget> lockedTargetLists = new(8);
    readonly List<MissileTarget> lockingTargetLists = new(8);
    readonly List<UnitManager> lastAirMissileGlobalTargetList = new(8);
    TargetLockerManager lockerManager;
    TargetType careTargetType;
    float lockTime = 1;
    Transform? globalTarget; // the chosen ground target

    public WeaponType WeaponType { get; private set; }

    /// <summary>Sets the missile's parameters and removes all locks.</summary>
    /// <param name="lockTime">Seconds until a target that does not jam is locked.</param>
    public void SetPara(TargetLockerManager lockerManager, WeaponType weaponType, TargetType eType, float lockTime)
    {
        this.lockerManager = lockerManager;
        WeaponType = weaponType;
        careTargetType = eType;
        this.lockTime = lockTime;
        AllUnlock();
    }

    /// <summary>Sets the duration of new locks.</summary>
    public void SetLockTime(float lockTime) => this.lockTime = lockTime;

    /// <summary>The locked targets, oldest lock first. It is the live list: a salvo removes its targets, and the next search adds them again.</summary>
    public List<MissileTarget> GetTargets() => lockedTargetLists;

    public Transform? GetFirstLockedTargetTrans() => lockedTargetLists is [var first, ..] && first.Exists() ? first.Transform : null;

    public void SearchAirMissileTargets()
    {
        var plane = lockerManager.playerPlaneAction!;
        var candidates = plane.LockAirTargets;
        foreach (var unit in lastAirMissileGlobalTargetList)
            if (!candidates.Contains(unit) && unit.targetManager.Exists())
                SetUnlock(unit.targetManager);

        lastAirMissileGlobalTargetList.Clear();
        if (candidates.Count == 0 || !plane.IsAlive)
        {
            AllUnlock();
            return;
        }

        foreach (var unit in candidates)
            if (unit.targetManager.Exists())
                AdvanceLock(unit.targetManager);

        lastAirMissileGlobalTargetList.AddRange(candidates);
    }

    public void SearchGroundMissileTargets()
    {
        var last = globalTarget;
        globalTarget = (lockerManager.playerPlaneAction!.GroundMissileGlobalTarget.OrNull()?.Keeper).OrNull()?.Root;
        if (!globalTarget.Exists() || globalTarget != last)
        {
            AllUnlock(); // so the lists never hold another target than the chosen one
            return;
        }

        if (globalTarget.GetComponent<MissileTarget>().OrNull() is not { } target) return;
        if (lockerManager.CanLock(globalTarget, target, careTargetType))
            AdvanceLock(target);
        else
            AllUnlock();
    }

    /// <param name="distance">The distance to the target, for its HUD marker.</param>
    public void SetLocking(MissileTarget tgt, float distance)
    {
        tgt.BeLocking(distance, lockTime * Interference.Delay(lockerManager.AntiInterference, tgt.InterferLockSpeed));
        Move(tgt, lockedTargetLists, lockingTargetLists);
    }

    public void SetLocked(MissileTarget tgt) => Move(tgt, lockingTargetLists, lockedTargetLists);

    public void SetUnlock(MissileTarget tgt)
    {
        if (tgt.Exists()) tgt.UnLocked();
        lockedTargetLists.Remove(tgt);
        lockingTargetLists.Remove(tgt);
    }

    public void NotifyDestroy(MissileTarget tgt) => SetUnlock(tgt);

    public void AllUnlock()
    {
        while (lockedTargetLists is [.., var locked]) SetUnlock(locked);
        while (lockingTargetLists is [.., var locking]) SetUnlock(locking);
    }

    static void Move(MissileTarget target, List<MissileTarget> from, List<MissileTarget> to)
    {
        from.Remove(target);
        if (!to.Contains(target)) to.Add(target);
    }

    void AdvanceLock(MissileTarget target)
    {
        if (target.GetLockState() == LockState.Locked)
            SetLocked(target);
        else if (target.GetLockState() == LockState.Unlocked && target.CanBeLockedBy(careTargetType))
            SetLocking(target, lockerManager.GetDistance(globalTarget));
    }
}
