namespace Zarn;

/// <summary>Makes a unit lockable by the local player's missiles, and shows the lock on its HUD marker.</summary>
public class MissileTarget : SceneBehaviour
{
    /// <summary>Broadcast with a lock target when it is disabled.</summary>
    public const string DisabledMessage = "MissileTargetManagerDestroy";

    Action beLockedByMis; // made with the unit, not with the first lock in a fight
    LockState lockState;

    /// <summary>The kind of missile that can lock the unit.</summary>
    [Stored] public TargetType targetType;

    [Stored] public UnitManager? UnitManager { get => field.Exists() ? field : field = GetComponent<UnitManager>(); set; }

    /// <summary>The share by which the unit's jamming lengthens a lock.</summary>
    public float InterferLockSpeed => UnitManager.OrNull()?.UnitProperty?.InterferLockSpeed ?? 0;

    TargetRect? Marker => UnitManager.Exists() ? TargetRectMgr.Inst.OrNull()?.GetTargetRect(UnitManager.HashCode) : null;

    public bool CanBeLockedBy(TargetType attackerCareType) => TargetLockerManager.IsMatchTarget(targetType, attackerCareType);

    public LockState GetLockState() => lockState;

    /// <summary>Starts a lock. It is complete after the given time, or earlier if the marker's animation ends before.</summary>
    /// <param name="time">Seconds.</param>
    public void BeLocking(float distance, float time)
    {
        lockState = LockState.Locking;
        CallLater(nameof(BeLockedByMis), time);
        Marker.OrNull()?.Locking(distance, time, beLockedByMis);
    }

    public void BeLockedByMis()
    {
        if (ChangeState(LockState.Locked)) Marker.OrNull()?.Locked();
    }

    public void UnLocked()
    {
        if (ChangeState(LockState.Unlocked)) Marker.OrNull()?.UnLock();
    }

    /// <summary>Makes a scripted unit lockable or not.</summary>
    public void ChangeTargetType(TargetType newTargetType, bool unlock)
    {
        if (unlock) UnLocked();
        targetType = newTargetType;
    }

    protected override void OnCreated()
    {
        beLockedByMis = BeLockedByMis;
        Messenger<UnitManager>.AddListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
    }

    protected override void OnDisabled() => Messenger<MissileTarget>.Broadcast(DisabledMessage, this, MessengerMode.DontRequireListener);

    protected override void OnDestroyed() => Messenger<UnitManager>.RemoveListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);

    bool ChangeState(LockState state)
    {
        if (lockState == state) return false;
        lockState = state;
        CancelCalls();
        return true;
    }

    void OnUnitDestroy(UnitManager unit)
    {
        if (unit.IsCurrentPlayer) UnLocked();
    }
}
