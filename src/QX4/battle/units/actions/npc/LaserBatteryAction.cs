using Zarn.QX4;

namespace Zarn;

/// <summary>A turret that follows the nearest visible enemy with a laser beam.</summary>
public class LaserBatteryAction : BeamBatteryAction
{
    /// <summary>It fires once it points at its target within this many degrees.</summary>
    const float AimTolerance = 1;

    UnitManager? target;
    float lastFireTime;

    /// <summary>Counts the battery's shots, also across revivals.</summary>
    int lastLaserFireId;

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        AttackRange = Attribute(ParameterType.AttackRange);
        Enabled = true;
    }

    /// <summary>Repeats a shot of the client that simulates the battery.</summary>
    public void MirrorFire(Dictionary<byte, object?> fireData)
    {
        lastLaserFireId = Required<int>(fireData, CloudMsgKey.FireId);
        if (!UnitManager.IsMirror && !this.target.Exists()) return; // its last shots as a mirror, which would report their hits twice
        if (BattleContext.GetUnit(fireData.GetInt(CloudMsgKey.TargetHashCode)).OrNull() is { } target) Fire(target);
    }

    protected override void OnCreated() => Enabled = false;

    protected override void OnUpdate()
    {
        if (!UnitManager.CanLocalUpdate) return;
        if (Time.Now < lastFireTime + Laser.AnimTime)
            FollowTarget();
        else if (Time.Now >= lastFireTime + CurReloadTime)
            AimAndFire();
    }

    /// <summary>Keeps the beam on its target. While it is on, the turret turns as fast as it must.</summary>
    void FollowTarget()
    {
        if (!target.Exists()) return;
        if (Time.Now < lastFireTime + Laser.FollowTime)
            VirtualBarrel.AimAt(target.ViewRoot().Position, completeNow: true);
        else
            target = null;
    }

    void AimAndFire()
    {
        if (!target.Exists() || !target.IsAlive) target = SearchTarget(); // a lost plane may only be hidden until it comes back
        if (!target.Exists()) return;

        var place = target.ViewRoot().Position;
        VirtualBarrel.TryAimAt(place, out var angle);
        if (angle > AimTolerance) return;
        if (Vector3.DistanceSquared(place, VirtualBarrel.muzzleTrans.Position) > AttackRange * AttackRange)
        {
            target = null;
            return;
        }

        lastLaserFireId++;
        if (SendsFireEvents) Game.CloudContainer.LaserFire(DescribeShot(lastLaserFireId, target));
        Reload();
        lastFireTime = Time.Now;
        Fire(target);
    }

    UnitManager? SearchTarget()
    {
        var (nearest, least) = ((UnitManager?)null, float.MaxValue);
        foreach (var unit in BattleContext.GetAllUnits())
        {
            if (!IsFairGame(unit) || !VirtualBarrel.IsInView(unit)) continue;
            var root = unit.ViewRoot();
            var sqrDistance = Vector3.DistanceSquared(root.Position, Transform.Position);
            if (sqrDistance < least && !HasObstacle(root)) (nearest, least) = (unit, sqrDistance);
        }

        return nearest;
    }

    void Fire(UnitManager defender)
    {
        var muzzle = VirtualBarrel.muzzleTrans;
        var beam = GenericPoolManager<Laser>.CreatePooled(muzzle.Position, muzzle.Rotation);
        if (!beam.Exists()) return;
        beam.FireId = lastLaserFireId;
        beam.Fire(UnitManager, defender, VirtualBarrel, AttackRange, canReportDamage: !UnitManager.IsMirror);
    }
}
