namespace Zarn;

// Attacks on ships and ground units: he dives at a target, pulls out, flies away to gain room, and turns in again.
public sealed partial class TestPilot
{
    const float PullOutMetres = 330;
    const float TurnInMetres = 1500;
    const float RunInHeight = 450; // metres above the target
    const float SternMetres = 700; // behind the drone carrier's middle
    const float SecondsForOneTarget = 6; // until he gives a target a second missile

    bool isExtending;
    Transform? lastGroundTarget;
    float lastGroundLaunchTime;

    bool LaunchesAtGround(PlayerPlaneAction plane)
    {
        if (SavesMissiles || plane.GroundMissileLockedTarget.OrNull() is not { } target || !plane.IsMissileGrReady()) return false;
        if (target == lastGroundTarget && Time.Now < lastGroundLaunchTime + SecondsForOneTarget) return false;
        if (Mathx.Angle(target.Position - plane.Transform.Position, plane.Transform.Forward) > 2 * MissileDegrees) return false;
        (lastGroundTarget, lastGroundLaunchTime) = (target, Time.Now);
        return true;
    }

    /// <summary>A place behind the drone carrier while its hull hides the engine that he attacks; otherwise null.</summary>
    static Vector3? WayToStern(Transform self, UnitManager? enemy)
    {
        if (!enemy.Exists() || !enemy.IsDroneCarrierEngine() || BattleContext.DroneCarrier.OrNull() is not { } carrier) return null;
        var local = carrier.Transform.InverseTransformPoint(self.Position);
        return local.Z < -SternMetres ? null : carrier.Transform.TransformPoint(new(MathF.CopySign(900, local.X), 0, -2 * SternMetres));
    }

    /// <param name="way">The vector from the plane to the target.</param>
    Vector3 AttackRun(Transform self, Vector3 way)
    {
        var metres = way.Length();
        var isTooLow = -way.Y < 40 - 250 * self.Forward.Y; // the steeper the dive, the more height a pull-out takes
        var isPast = metres < TurnInMetres / 2 && Mathx.Angle(way, self.Forward) > 50;
        isExtending = metres < TurnInMetres && (isExtending || isPast || isTooLow || metres < PullOutMetres);
        if (!isExtending && !isTooLow && metres < 2 * TurnInMetres && Mathx.Angle(way, self.Forward) < 45) return Vector3.Normalize(way);

        var level = Mathx.Normalize((isExtending ? self.Forward : way) with { Y = 0 });
        return AboveGround(self, level with { Y = Math.Clamp((way.Y + RunInHeight) / 800, -0.3f, 0.45f) });
    }
}
