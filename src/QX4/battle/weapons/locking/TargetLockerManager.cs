namespace Zarn;

/// <summary>Locks the candidates that the local player's plane has selected, with one locker for each kind of missile.</summary>
[ExecutionOrder(StepOrder.LockOn)]
public class TargetLockerManager : SceneBehaviour
{
    readonly TargetLocker airTargetLocker = new();
    readonly TargetLocker groundTargetLocker = new();
    float lockDistance;
    float lockDistanceGr;

    [Stored] public UnitManager? UnitManager { get => field.Exists() ? field : field = GetComponent<UnitManager>(); set; }

    /// <summary>The plane's action; null until the plane is built.</summary>
    public PlayerPlaneAction? playerPlaneAction { get; private set; }

    public float AntiInterference => playerPlaneAction.OrNull()?.UnitProperty?.AntiInterference ?? 0;

    public static bool IsMatchTarget(TargetType defenderType, TargetType attackerType) =>
        defenderType == TargetType.Both || attackerType == TargetType.Both || defenderType == attackerType;

    /// <summary>Sets the plane's missiles and removes all locks.</summary>
    public void SetPara(PlayerPlaneAction planeAction, MissileProperty? airMissileProperty, MissileProperty? groundMissileProperty)
    {
        playerPlaneAction = planeAction;
        SetLockValues(airMissileProperty, groundMissileProperty);
        airTargetLocker.SetPara(this, WeaponType.Missile, airMissileProperty?.TargetType ?? TargetType.Air, airMissileProperty?.LockTime ?? 1);
        groundTargetLocker.SetPara(this, WeaponType.MissileGr, groundMissileProperty?.TargetType ?? TargetType.Ground, groundMissileProperty?.LockTime ?? 1);
    }

    /// <summary>Updates the missiles' lock distances and times and keeps all locks.</summary>
    public void SetLockValues(MissileProperty? airMissileProperty, MissileProperty? groundMissileProperty)
    {
        (lockDistance, lockDistanceGr) = (airMissileProperty?.LockDistance ?? 0, groundMissileProperty?.LockDistance ?? 0);
        airTargetLocker.SetLockTime(airMissileProperty?.LockTime ?? 1);
        groundTargetLocker.SetLockTime(groundMissileProperty?.LockTime ?? 1);
    }

    /// <inheritdoc cref="TargetLocker.GetTargets"/>
    public List<MissileTarget> GetAirTargets() => airTargetLocker.GetTargets();

    /// <inheritdoc cref="TargetLocker.GetTargets"/>
    public List<MissileTarget> GetGroundTargets() => groundTargetLocker.GetTargets();

    /// <summary>Distance from the plane in metres; the largest float for null.</summary>
    public float GetDistance(Transform? target) => target.Exists() ? Vector3.Distance(Transform.Position, target.Position) : float.MaxValue;

    /// <summary>True if the ground missile can lock a target: it has the right type, is in range and is visible.</summary>
    public bool CanLock(Transform? trans, MissileTarget? tgt, TargetType careTargetType)
    {
        if (!trans.Exists() || !tgt.Exists() || !tgt.UnitManager.Exists() || !tgt.CanBeLockedBy(careTargetType)) return false;
        var range = tgt.targetType switch
        {
            TargetType.Air => lockDistance,
            TargetType.Ground => lockDistanceGr,
            _ => MathF.Max(lockDistance, lockDistanceGr),
        };
        var distance = GetDistance(trans);
        var model = (tgt.UnitManager.Keeper.OrNull()?.Model).OrNull() ?? trans; // a vehicle's own origin is on the ground, which would hide it
        return distance < tgt.UnitManager.GetOtherLock2MeDis(range, AntiInterference) && CheckObstacle(model, distance);
    }

    /// <summary>
    /// True if the target is in front of the plane, less than the field of view off its nose, and not hidden by terrain or a building. Despite its
    /// name, it returns true if there is no obstacle.
    /// </summary>
    public bool CheckObstacle(Transform targetTrans, float distance)
    {
        var toTarget = targetTrans.Position - Transform.Position;
        return Mathx.Angle(Transform.Forward, toTarget) < LockView.FieldOfView
            && Vector3.Dot(Transform.Forward, toTarget) > 0
            && !Physics.Raycast(Transform.Position, toTarget, distance, LayerMgr.LayerMask_Terrain | LayerMgr.LayerMask_Building);
    }

    protected override void OnCreated()
    {
        Messenger<MissileTarget>.AddListener(MissileTarget.DisabledMessage, OnTargetDisabled);
        Messenger<UnitManager>.AddListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
    }

    protected override void OnUpdate()
    {
        if (!playerPlaneAction.Exists()) return;
        airTargetLocker.SearchAirMissileTargets();
        playerPlaneAction.SetAirMissileLockedTarget(airTargetLocker.GetFirstLockedTargetTrans());
        groundTargetLocker.SearchGroundMissileTargets();
        playerPlaneAction.SetGroundMissileLockedTarget(groundTargetLocker.GetFirstLockedTargetTrans());
    }

    protected override void OnDestroyed()
    {
        Messenger<MissileTarget>.RemoveListener(MissileTarget.DisabledMessage, OnTargetDisabled);
        Messenger<UnitManager>.RemoveListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
    }

    void OnTargetDisabled(MissileTarget target)
    {
        airTargetLocker.NotifyDestroy(target);
        groundTargetLocker.NotifyDestroy(target);
    }

    void OnUnitDestroy(UnitManager unit)
    {
        if (!unit.IsCurrentPlayer) return;
        airTargetLocker.AllUnlock();
        groundTargetLocker.AllUnlock();
    }
}
