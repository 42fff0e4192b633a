namespace Zarn;

/// <summary>Locks the candidates that the local player's plane has selected, with one locker for each kind of missile.</summary>
[ExecutionOrder(StepOrder.LockOn)]
public class TargetLockerManager : SceneBehaviour
{
    readonly TargetLocker _airTargetLocker = new();
    readonly TargetLocker _groundTargetLocker = new();
    float _lockDistance;
    float _lockDistanceGr;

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
        _airTargetLocker.SetPara(this, WeaponType.Missile, airMissileProperty?.TargetType ?? TargetType.Air, airMissileProperty?.LockTime ?? 1);
        _groundTargetLocker.SetPara(this, WeaponType.MissileGr, groundMissileProperty?.TargetType ?? TargetType.Ground, groundMissileProperty?.LockTime ?? 1);
    }

    /// <summary>Updates the missiles' lock distances and times and keeps all locks.</summary>
    public void SetLockValues(MissileProperty? airMissileProperty, MissileProperty? groundMissileProperty)
    {
        (_lockDistance, _lockDistanceGr) = (airMissileProperty?.LockDistance ?? 0, groundMissileProperty?.LockDistance ?? 0);
        _airTargetLocker.SetLockTime(airMissileProperty?.LockTime ?? 1);
        _groundTargetLocker.SetLockTime(groundMissileProperty?.LockTime ?? 1);
    }

    /// <inheritdoc cref="TargetLocker.GetTargets"/>
    public List<MissileTarget> GetAirTargets() => _airTargetLocker.GetTargets();

    /// <inheritdoc cref="TargetLocker.GetTargets"/>
    public List<MissileTarget> GetGroundTargets() => _groundTargetLocker.GetTargets();

    /// <summary>Distance from the plane in metres; the largest float for null.</summary>
    public float GetDistance(Transform? target) => target.Exists() ? Vector3.Distance(Transform.Position, target.Position) : float.MaxValue;

    /// <summary>True if the ground missile can lock a target: it has the right type, is in range and is visible.</summary>
    public bool CanLock(Transform? trans, MissileTarget? tgt, TargetType careTargetType)
    {
        if (!trans.Exists() || !tgt.Exists() || !tgt.UnitManager.Exists() || !tgt.CanBeLockedBy(careTargetType)) return false;
        var range = tgt.targetType switch
        {
            TargetType.Air => _lockDistance,
            TargetType.Ground => _lockDistanceGr,
            _ => MathF.Max(_lockDistance, _lockDistanceGr),
        };
        var distance = GetDistance(trans);
        return distance < tgt.UnitManager.GetOtherLock2MeDis(range, AntiInterference) && CheckObstacle(trans, distance);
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
        _airTargetLocker.SearchAirMissileTargets();
        playerPlaneAction.SetAirMissileLockedTarget(_airTargetLocker.GetFirstLockedTargetTrans());
        _groundTargetLocker.SearchGroundMissileTargets();
        playerPlaneAction.SetGroundMissileLockedTarget(_groundTargetLocker.GetFirstLockedTargetTrans());
    }

    protected override void OnDestroyed()
    {
        Messenger<MissileTarget>.RemoveListener(MissileTarget.DisabledMessage, OnTargetDisabled);
        Messenger<UnitManager>.RemoveListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
    }

    void OnTargetDisabled(MissileTarget target)
    {
        _airTargetLocker.NotifyDestroy(target);
        _groundTargetLocker.NotifyDestroy(target);
    }

    void OnUnitDestroy(UnitManager unit)
    {
        if (!unit.IsCurrentPlayer) return;
        _airTargetLocker.AllUnlock();
        _groundTargetLocker.AllUnlock();
    }
}
