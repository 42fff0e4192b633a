using QX4.Tests.Battle;
using Zarn;

namespace Benchmarks;

/// <summary>
/// Fights like an average person: keeps the aim mark on the nearest enemy, sees everything late, and corrects the mouse only a few times a second. Unlike
/// <see cref="TestPilot"/> this one knows no way out of a turning fight but what the HUD advises.
/// </summary>
sealed class AveragePerson(ManualInput hands, int seed)
{
    const float ReactionSeconds = 0.3f;
    const float SecondsBetweenMoves = 0.1f;
    const float MovedShare = 0.6f; // of the way to where the mark should be
    const float SecondsBetweenMissiles = 2.5f;
    const float ThreatMetres = 1000;
    const float Clearance = 200; // metres above the ground

    readonly Random dice = new(seed);
    readonly Queue<(float Time, Vector3 Way, bool IsLocked, bool IsThreatened)> seen = [];
    float nextMove;
    float nextMissile;
    bool wasThreatened;

    /// <summary>Whom the person fights at the moment.</summary>
    public UnitManager? Enemy { get; private set; }

    /// <summary>To be called in each frame.</summary>
    public void Step()
    {
        var plane = BattleContext.Player.OrNull()?.GetComponent<PlayerPlaneAction>();
        Enemy = plane.Exists() ? ChooseEnemy(plane) : null;
        if (!Enemy.Exists())
        {
            LetGo();
            return;
        }

        var (self, enemy) = (plane!.Transform, Enemy.Transform);
        var seconds = MathF.Min(Vector3.Distance(enemy.Position, self.Position), 700) / plane.CannonProperty!.Speed;
        var aim = enemy.Position + enemy.Forward * (Enemy.GetSpeed() * seconds / 2); // too little lead, as most give
        seen.Enqueue((Time.Now, aim - self.Position, plane.LockedTarget.Exists(), IsThreatened(plane)));
        while (seen.Peek().Time < Time.Now - ReactionSeconds) seen.Dequeue();
        if (Time.Now < nextMove) return;

        nextMove = Time.Now + SecondsBetweenMoves * (0.8f + 0.4f * dice.NextSingle());
        var (_, way, isLocked, isThreatened) = seen.Peek();
        PressKeys(plane, way.Length(), Mathx.Angle(way, self.Forward), isLocked, isThreatened);
        MoveMouse(plane.GetComponent<FlyController>()!, AboveGround(self, way));
    }

    static bool IsThreatened(PlayerPlaneAction plane) =>
        BattleContext.GetMissileList().Exists(missile => missile.TargetUnitManager == plane.UnitManager && Vector3.Distance(missile.Transform.Position, plane.Transform.Position) < ThreatMetres);

    static Vector3 AboveGround(Transform self, Vector3 way)
    {
        var direction = Vector3.Normalize(way);
        for (var metres = 300f; metres <= 1200; metres += 300)
        {
            var ahead = self.Position + self.Forward * metres;
            var slope = (Landscape.Current!.SurfaceAt(ahead.X, ahead.Z) + Clearance - self.Position.Y) / metres;
            direction.Y = MathF.Max(direction.Y, MathF.Min(slope, 0.7f));
        }

        return direction;
    }

    /// <summary>Degrees to the right of and above the middle of the view.</summary>
    static Vector2 Bearing(Transform view, Vector3 direction)
    {
        var local = view.InverseTransformDirection(direction);
        return new Vector2(Math.Clamp(MathF.Atan2(local.X, local.Z) * Mathx.RadToDeg, -60, 60), MathF.Atan2(local.Y, new Vector2(local.X, local.Z).Length()) * Mathx.RadToDeg);
    }

    /// <summary>The nearest in front rather than behind, and preferably the last one.</summary>
    UnitManager? ChooseEnemy(PlayerPlaneAction plane)
    {
        return BattleContext.GetAllUnits()
            .Where(unit => unit.IsAlive && !unit.IsMyself && unit.UnitType == UnitType.Plane && !BattleContext.IsFriendCamp(plane.UnitManager.Camp, unit.Camp))
            .MinBy(unit => Effort(unit.Transform.Position - plane.Transform.Position) - (unit == Enemy ? 300 : 0));

        float Effort(Vector3 way) => way.Length() + 15 * Mathx.Angle(way, plane.Transform.Forward);
    }

    void PressKeys(PlayerPlaneAction plane, float metres, float degrees, bool isLocked, bool isThreatened)
    {
        var launches = isLocked && degrees < 15 && Time.Now > nextMissile && plane.IsMissileReady();
        if (launches) nextMissile = Time.Now + SecondsBetweenMissiles;
        Hold(MouseButton.Right, launches);
        Hold(MouseButton.Left, metres < 900 && degrees < 4);
        Hold(Key.X, isThreatened && !wasThreatened && dice.Next(10) < 7);
        Hold(Key.LeftShift, metres > 1500 && degrees < 20 && plane.GetEnergyProgress() > 0.4f);
        Hold(Key.LeftControl, Player.Task.StartsWith("Ctrl", StringComparison.Ordinal));
        wasThreatened = isThreatened;
    }

    void MoveMouse(FlyController plane, Vector3 direction)
    {
        if (plane.inputSystem is not DesktopInputSystem { Aim: var aim }) return;
        var shake = new Vector2(dice.NextSingle() - 0.5f, dice.NextSingle() - 0.5f) * 2;
        var way = Bearing(plane.cameraTrans, direction) + shake - Bearing(plane.cameraTrans, aim.Goal);
        hands.MovePointerBy(way * MovedShare * (Screen.Height / 70f));
    }

    void LetGo()
    {
        seen.Clear();
        foreach (var key in (ReadOnlySpan<Key>)[Key.X, Key.LeftShift, Key.LeftControl]) hands.Release(key);
        hands.Release(MouseButton.Left);
        hands.Release(MouseButton.Right);
    }

    void Hold(Key key, bool isDown)
    {
        if (isDown) hands.Press(key);
        else hands.Release(key);
    }

    void Hold(MouseButton button, bool isDown)
    {
        if (isDown) hands.Press(button);
        else hands.Release(button);
    }
}
