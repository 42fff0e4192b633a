namespace Zarn;

/// <summary>
/// Plays the game automatically, for CI, tests and benchmarks. It moves the mouse and presses keys like a player, so that everything from the input
/// layer on is tested. It plays like an average pilot: it follows the nearest enemy, fires when it can, and reacts late to missiles.
/// </summary>
public sealed partial class TestPilot(ManualInput hands)
{
    const float PixelsPerDegree = 3; // less than it takes, as with a careful hand
    const float CannonMetres = 700;
    const float CannonDegrees = 3;
    const float MissileDegrees = 12;
    const float SecondsBetweenMissiles = 2.5f;
    const float ThreatSeconds = 2;
    const float Clearance = 250; // metres above the ground
    const float CarrierMetres = 750; // from its middle; it is 480 m long

    float nextMissileTime;

    /// <summary>Uses only the cannon.</summary>
    public bool SavesMissiles { get; set; }

    /// <summary>Updates the pilot. Call it once a frame.</summary>
    public void Step()
    {
        var plane = BattleContext.Player.OrNull()?.GetComponent<PlayerPlaneAction>();
        if (!plane.Exists() || !Input.IsPointerCaptured)
        {
            LetGo();
            return;
        }

        var self = plane.Transform;
        var enemy = NearestEnemy(plane);
        var threat = Threat(plane);
        var way = (enemy.Exists() ? Lead(plane, enemy) : TourPilot.PlaceAhead(self.Position)) - self.Position;
        var (metres, degrees) = enemy.Exists() ? (way.Length(), Mathx.Angle(way, self.Forward)) : (float.MaxValue, 180);
        var isStrafing = enemy.Exists() && enemy.IsGroundOrSeaUnit;
        var launches = !SavesMissiles && plane.LockedTarget.Exists() && degrees < MissileDegrees && Time.Now > nextMissileTime && plane.IsMissileReady();
        if (launches) nextMissileTime = Time.Now + SecondsBetweenMissiles;

        Hold(PilotAction.Missile, launches);
        Hold(PilotAction.GroundMissile, LaunchesAtGround(plane));
        Hold(PilotAction.Cannon, metres < (isStrafing ? plane.CannonProperty!.Distance : CannonMetres) && degrees < CannonDegrees);
        Hold(PilotAction.Decoy, threat.Exists() && plane.IsDecoyReady() && !PilotKeys.IsDown(PilotAction.Decoy));
        Hold(PilotAction.SpeedUp, !FightOperateController.Inst.PlaneInAir || (enemy.Exists() && metres > 1500 && degrees < 20 && plane.GetEnergyProgress() > 0.4f));

        var breaks = threat.Exists() && !plane.IsDecoyActive;
        if (breaks) way = self.Right with { Y = 0 };
        else if ((FlagToFlyTo(plane, metres) ?? WayToStern(self, enemy)) is { } place) way = place - self.Position;
        Steer(plane, AwayFromCarrier(self) ?? (isStrafing && !breaks ? AttackRun(self, way) : AboveGround(self, way)));
    }

    /// <summary>Releases all keys and buttons.</summary>
    public void LetGo()
    {
        foreach (var action in (ReadOnlySpan<PilotAction>)[PilotAction.Cannon, PilotAction.Missile, PilotAction.GroundMissile, PilotAction.Decoy, PilotAction.SpeedUp])
            Hold(action, false);
    }

    static UnitManager? NearestEnemy(PlayerPlaneAction plane)
    {
        var (nearest, least) = ((UnitManager?)null, float.MaxValue);
        foreach (var unit in BattleContext.GetAllUnits())
        {
            if (unit.IsMyself || !unit.IsAlive || unit.IsInvincible || BattleContext.IsFriendCamp(plane.UnitManager.Camp, unit.Camp)) continue;
            if (unit.UnitType == UnitType.DroneCarrier) continue; // its parts are units of their own
            var way = unit.Transform.Position - plane.Transform.Position;
            var effort = way.Length() + 15 * Mathx.Angle(way, plane.Transform.Forward); // a degree of turning costs as much time as 15 m
            if (unit.UnitType != UnitType.Plane && BattleContext.DroneCarrier.Exists()) effort /= 3; // a part of the carrier
            if (effort < least) (nearest, least) = (unit, effort);
        }

        return nearest;
    }

    /// <summary>A missile that is about to hit the plane.</summary>
    static MissileTrace? Threat(PlayerPlaneAction plane)
    {
        foreach (var missile in BattleContext.GetMissileList())
        {
            if (missile.TargetUnitManager != plane.UnitManager) continue;
            var way = plane.Transform.Position - missile.Transform.Position;
            var closing = missile.MissileProperty.Speed - plane.GetSpeed() * Vector3.Dot(plane.Transform.Forward, Vector3.Normalize(way));
            if (way.Length() < closing * ThreatSeconds) return missile;
        }

        return null;
    }

    /// <summary>The point to aim at so that the bullets meet the enemy.</summary>
    static Vector3 Lead(PlayerPlaneAction plane, UnitManager enemy)
    {
        var place = enemy.Transform;
        var seconds = MathF.Min(Vector3.Distance(place.Position, plane.Transform.Position), CannonMetres) / plane.CannonProperty!.Speed;
        return place.Position + place.Forward * (enemy.GetSpeed() * seconds);
    }

    /// <summary>The direction of a way, raised as far as the ground in front of him needs it.</summary>
    static Vector3 AboveGround(Transform self, Vector3 way)
    {
        var direction = Vector3.Normalize(way);
        if (Landscape.Current.OrNull() is not { } land) return direction;
        for (var metres = 300f; metres <= 1200; metres += 300)
        {
            var ahead = self.Position + self.Forward * metres;
            var slope = (land.SurfaceAt(ahead.X, ahead.Z) + Clearance - self.Position.Y) / metres;
            direction.Y = MathF.Max(direction.Y, MathF.Min(slope, 0.7f));
        }

        return Vector3.Normalize(direction);
    }

    /// <summary>The direction away from the drone carrier; null unless the plane is about to fly into it.</summary>
    static Vector3? AwayFromCarrier(Transform self)
    {
        if (BattleContext.DroneCarrier.OrNull() is not { IsAlive: true } carrier) return null;
        var away = self.Position - carrier.Transform.Position;
        return away.Length() < CarrierMetres && Vector3.Dot(away, self.Forward) < 0 ? Vector3.Normalize(away with { Y = MathF.Abs(away.Y) + 200 }) : null;
    }

    void Steer(PlayerPlaneAction plane, Vector3 direction)
    {
        var fly = plane.GetComponent<FlyController>()!;
        if (fly.inputSystem is not DesktopInputSystem { Aim: var aim }) return;
        var view = fly.cameraTrans;
        hands.MovePointerBy((Bearing(view, direction) - Bearing(view, aim.Goal)) * PixelsPerDegree);
    }

    /// <summary>Degrees to the right of and above the middle of the view; to the sides no farther than the mouse can put the mark.</summary>
    static Vector2 Bearing(Transform view, Vector3 direction)
    {
        var local = view.InverseTransformDirection(direction);
        var degrees = new Vector2(MathF.Atan2(local.X, local.Z), MathF.Asin(Math.Clamp(local.Y, -1, 1))) * Mathx.RadToDeg;
        return degrees with { X = Math.Clamp(degrees.X, -60, 60) };
    }

    void Hold(PilotAction action, bool isDown)
    {
        if (PilotKeys.MouseButtonOf(action) is { } button)
        {
            if (isDown) hands.Press(button);
            else hands.Release(button);
        }
        else if (isDown)
        {
            hands.Press(PilotKeys.KeyOf(action));
        }
        else
        {
            hands.Release(PilotKeys.KeyOf(action));
        }
    }
}
