namespace Zarn;

/// <summary>Locks targets for one kind of missile. Each candidate goes through the states unlocked, locking and locked.</summary>
public class TargetLocker
{
    readonly List<MissileTarget> _lockedTargetLists = new(8);
    readonly List<MissileTarget> _lockingTargetLists = new(8);
    readonly List<UnitManager> _lastAirMissileGlobalTargetList = new(8);
    TargetLockerManager _lockerManager;
    TargetType _careTargetType;
    float _lockTime = 1;
    Transform? _globalTarget; // the chosen ground target

    public WeaponType WeaponType { get; private set; }

    /// <summary>Sets the missile's parameters and removes all locks.</summary>
    /// <param name="lockTime">Seconds, against a target that does not jam.</param>
    public void SetPara(TargetLockerManager lockerManager, WeaponType weaponType, TargetType eType, float lockTime)
    {
        (_lockerManager, WeaponType, _careTargetType, _lockTime) = (lockerManager, weaponType, eType, lockTime);
        AllUnlock();
    }

    /// <summary>Sets the duration of new locks.</summary>
    public void SetLockTime(float lockTime) => _lockTime = lockTime;

    /// <summary>The locked targets, oldest lock first. It is the live list: a salvo removes its targets, and the next search adds them again.</summary>
    public List<MissileTarget> GetTargets() => _lockedTargetLists;

    public Transform? GetFirstLockedTargetTrans() => _lockedTargetLists is [var first, ..] && first.Exists() ? first.Transform : null;

    public void SearchAirMissileTargets()
    {
        var plane = _lockerManager.playerPlaneAction!;
        var candidates = plane.LockAirTargets;
        foreach (var unit in _lastAirMissileGlobalTargetList)
            if (!candidates.Contains(unit) && unit.targetManager.Exists())
                SetUnlock(unit.targetManager);

        _lastAirMissileGlobalTargetList.Clear();
        if (candidates.Count == 0 || !plane.IsAlive)
        {
            AllUnlock();
            return;
        }

        foreach (var unit in candidates)
            if (unit.targetManager.Exists())
                AdvanceLock(unit.targetManager);

        _lastAirMissileGlobalTargetList.AddRange(candidates);
    }

    public void SearchGroundMissileTargets()
    {
        var last = _globalTarget;
        _globalTarget = (_lockerManager.playerPlaneAction!.GroundMissileGlobalTarget.OrNull()?.Keeper).OrNull()?.Root;
        if (!_globalTarget.Exists() || _globalTarget != last)
        {
            AllUnlock(); // so the lists never hold another target than the chosen one
            return;
        }

        if (_globalTarget.GetComponent<MissileTarget>().OrNull() is not { } target) return;
        if (_lockerManager.CanLock(_globalTarget, target, _careTargetType))
            AdvanceLock(target);
        else
            AllUnlock();
    }

    /// <param name="distance">For the target's HUD marker.</param>
    public void SetLocking(MissileTarget tgt, float distance)
    {
        tgt.BeLocking(distance, _lockTime * Interference.Delay(_lockerManager.AntiInterference, tgt.InterferLockSpeed));
        Move(tgt, _lockedTargetLists, _lockingTargetLists);
    }

    public void SetLocked(MissileTarget tgt) => Move(tgt, _lockingTargetLists, _lockedTargetLists);

    public void SetUnlock(MissileTarget tgt)
    {
        if (tgt.Exists()) tgt.UnLocked();
        _lockedTargetLists.Remove(tgt);
        _lockingTargetLists.Remove(tgt);
    }

    public void NotifyDestroy(MissileTarget tgt) => SetUnlock(tgt);

    public void AllUnlock()
    {
        while (_lockedTargetLists is [.., var locked]) SetUnlock(locked);
        while (_lockingTargetLists is [.., var locking]) SetUnlock(locking);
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
        else if (target.GetLockState() == LockState.Unlocked && target.CanBeLockedBy(_careTargetType))
            SetLocking(target, _lockerManager.GetDistance(_globalTarget));
    }
}
