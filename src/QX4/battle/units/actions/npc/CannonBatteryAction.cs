using Zarn.QX4;

namespace Zarn;

/// <summary>A cannon on the ground or on a ship. It aims ahead of the nearest visible enemy, and fires bursts with random pauses.</summary>
public partial class CannonBatteryAction : BatteryActionBase
{
    Transform? preTarget;
    Vector3 preTargetPos;
    bool aimAtTarget;
    float lastFireCannonTime;
    bool isCooling;
    float coolingCycle; // seconds left of the hot or the cold phase
    float minColdTime;
    float maxColdTime;
    bool isFiring;

    public UnitManager? Target { get; protected set; }

    public Transform? TargetTransform => Target.OrNull()?.Transform;

    /// <summary>True during a burst.</summary>
    public bool IsFiring => isFiring && Target.Exists();

    /// <summary>The cannon's range; it cannot be set.</summary>
    public override float AttackRange { get => CannonProperty?.Distance ?? 0; set { } }

    public override Vector3 GetCannonFirePosition() => VirtualBarrel.muzzleTrans.Position;

    public override Quaternion GetCannonFireRotation() => VirtualBarrel.muzzleTrans.Rotation;

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        CannonProperty = unitData.Get<CannonProperty>(CloudMsgKey.CannonProperty) ?? throw new FormatException("A cannon battery without a cannon.");
        ScheduleObstacleCheck(nameof(CheckObstacleBetweenTarget));
        (minColdTime, maxColdTime) = (CannonProperty.ColdTime, CannonProperty.Count * 0.01f); // batteries count no bullets, so Count holds this
        StartCooling();
        Enabled = true;
    }

    public override void DestroyUnit()
    {
        base.DestroyUnit();
        isFiring = false;
    }

    public void CannonFireStart()
    {
        LastCannonFireId++;
        SendTrigger(isPressed: true);
    }

    public void CannonFireStop() => SendTrigger(isPressed: false);

    /// <summary>Fires one bullet of the burst.</summary>
    public void CannonFire() => CannonFire_Base(UnitManager, CannonProperty!, GetCannonFirePosition(), GetCannonFireRotation(), LastCannonFireId, isLocal: true);

    /// <summary>Gives up a target that is hidden by terrain.</summary>
    public void CheckObstacleBetweenTarget()
    {
        if (Target.Exists() && HasObstacle(TargetTransform))
        {
            if (fakeBulletTarget == Target) fakeBulletTarget = null;
            (aimAtTarget, Target) = (false, null);
        }

        if (fakeBulletTarget.Exists() && fakeBulletTarget != Target && HasObstacle(fakeBulletTarget.Transform)) fakeBulletTarget = null;
    }

    protected override void OnCreated()
    {
        ReadTracerSettings();
        Enabled = false;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!CanAct) return;
        if (Target.Exists() && Target.IsAlive)
        {
            AimTarget();
            if (Target.Exists()) FireToTarget();
        }
        else
        {
            (Target, preTarget) = (SearchNearestTarget(), null);
        }

        // A burst closes one spark interval after its last bullet, whatever ended it.
        if (isFiring && Time.Now >= lastFireCannonTime + CannonProperty!.SparkInterval)
        {
            isFiring = false;
            CannonFireStop();
        }

        TrySpawnFakeBullet();
    }

    UnitManager? SearchNearestTarget()
    {
        var (nearest, least) = ((UnitManager?)null, float.MaxValue);
        foreach (var unit in BattleContext.GetAllUnits())
        {
            if (!IsFairGame(unit) || !VirtualBarrel.IsInView(unit)) continue;
            var sqrDistance = Vector3.DistanceSquared(Transform.Position, unit.Transform.Position);
            if (sqrDistance < least && !HasObstacle(unit.Transform)) (nearest, least) = (unit, sqrDistance);
        }

        return nearest;
    }

    /// <summary>Turns the barrel to where a bullet would meet the target, or drops a target that is out of range.</summary>
    void AimTarget()
    {
        var position = Target!.Transform.Position;
        if (preTarget != Target.Transform) (preTarget, preTargetPos) = (Target.Transform, position);

        var distance = Vector3.Distance(GetCannonFirePosition(), position);
        if (distance > AttackRange)
        {
            (aimAtTarget, Target) = (false, null);
            return;
        }

        var velocity = Time.Delta > 0 ? (position - preTargetPos) / Time.Delta : Vector3.Zero;
        aimAtTarget = VirtualBarrel.TryAimAt(position + velocity * (distance / CannonProperty!.Speed));
        (preTargetPos, fakeBulletTarget) = (position, Target);
    }

    void FireToTarget()
    {
        if (coolingCycle > 0)
            coolingCycle -= Time.Delta;
        else if (isCooling)
            (isCooling, coolingCycle) = (false, CannonProperty!.HotTime);
        else
            StartCooling();

        if (isCooling || !aimAtTarget || Time.Now < lastFireCannonTime + CannonProperty!.SparkInterval) return;
        if (!isFiring) CannonFireStart();
        CannonFire();
        (isFiring, lastFireCannonTime) = (true, Time.Now);
    }

    void StartCooling() => (isCooling, coolingCycle) = (true, Rng.Range(minColdTime, maxColdTime));
}
