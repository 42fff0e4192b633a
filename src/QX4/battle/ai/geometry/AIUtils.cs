namespace Zarn;

/// <summary>The geometry that all AI states share: sectors, steering and random aim points. Angles are degrees.</summary>
public static partial class AIUtils
{
    /// <summary>Distance in metres of the aim point for flying in a direction.</summary>
    public const float DIR_DIS = 9000;

    const float HeadOnAngle = 30;
    const float BankSmoothTime = 0.6f;
    const float WanderStep = 400;
    const float LowestWanderHeight = 500;

    /// <summary>The squared distance to the target; the largest float without one.</summary>
    public static float GetSqrDisToTarget(IAIPlaneEntity entity) => entity.AITrans.Exists() && entity.AttackTarget.Exists()
        ? Vector3.DistanceSquared(entity.AITrans.Position, entity.AttackTarget.Position)
        : float.MaxValue;

    /// <summary>The angle between a plane's nose and the line to a point.</summary>
    public static float AngleOffNose(Transform plane, Vector3 point) => Mathx.Angle(plane.Forward, point - plane.Position);

    public static bool IsOnRight(Transform plane, Vector3 point) => Vector3.Dot(point - plane.Position, plane.Right) > 0;

    /// <summary>The first missile in flight that chases a plane and is nearer than the squared distance.</summary>
    public static MissileTrace? FindIncomingMissile(UnitManager unit, float maxSqrDistance, bool onlyBehind)
    {
        foreach (var missile in BattleContext.GetMissileList())
        {
            if (!missile.TargetUnitManager.Exists() || missile.TargetUnitManager.HashCode != unit.HashCode) continue;
            var toMissile = missile.Transform.Position - unit.Transform.Position;
            if (toMissile.LengthSquared() < maxSqrDistance && (!onlyBehind || Vector3.Dot(toMissile, unit.Transform.Forward) < 0)) return missile;
        }

        return null;
    }

    /// <summary>
    /// Whether a pilot may launch a missile at his target. A person has to be able to survive the attack: only one missile may follow him at a time, and
    /// none comes from where he is heading or while his plane comes in, because it would arrive before he could react.
    /// </summary>
    public static bool MayLaunchMissile(Transform plane, UnitManager? target) =>
        !target.Exists() || target.IsVirtual
        || (AngleOffNose(target.Transform, plane.Position) > HeadOnAngle && target.Action is not PlaneActionBase { IsComingIn: true }
            && !FindIncomingMissile(target, float.MaxValue, onlyBehind: false).Exists());

    /// <summary>The horizontal 45° sector in which a viewer sees a point: 1 is ahead on the right, then clockwise to 8, ahead on the left.</summary>
    public static int CalcRelativeArea(Transform? viewerTrans, Vector3 point)
    {
        if (!viewerTrans.Exists()) return 1;
        var line = (point - viewerTrans.Position) with { Y = 0 };
        var slice = Math.Min((int)(Mathx.Angle(viewerTrans.Forward with { Y = 0 }, line) / 45), 3);
        return Vector3.Dot(viewerTrans.Right, line) > 0 ? 1 + slice : 8 - slice;
    }

    /// <param name="areaRangeMask">Bit n is set for sector n; 0 accepts every sector.</param>
    public static bool IsInArea(int curArea, int areaRangeMask) => areaRangeMask == 0 || (areaRangeMask & 1 << curArea) != 0;

    /// <inheritdoc cref="RotateTowardRotation"/>
    public static void RotateTowardPosition(IAIPlaneEntity entity, Vector3 targetPosition, float rotateSpeed) =>
        RotateTowardRotation(entity, Mathx.LookRotation(targetPosition - entity.AITrans.Position), rotateSpeed);

    /// <summary>Steers for one frame: turns the root and banks the model.</summary>
    /// <param name="rotateSpeed">Degrees a second.</param>
    public static void RotateTowardRotation(IAIPlaneEntity entity, Quaternion destQua, float rotateSpeed)
    {
        var before = entity.AITrans.Rotation;
        entity.AITrans.Rotation = Mathx.RotateTowards(before, destQua, rotateSpeed * Time.Delta);

        var velocity = entity.RotateZVelocity;
        var bank = Mathx.SmoothDampAngle(entity.Fighter.LocalEuler.Z, getRotateZ_new(before, destQua), ref velocity, BankSmoothTime, Time.Delta);
        entity.RotateZVelocity = velocity;
        entity.Fighter.LocalEuler = new Vector3(0, 0, bank);
    }

    /// <summary>The bank angle for the turn that is still to be flown. It is negative in a right turn.</summary>
    public static float getRotateZ_new(Quaternion preQua, Quaternion destQua)
    {
        var toLeft = Mathx.DeltaAngle(Mathx.ToEuler(Quaternion.Inverse(preQua) * destQua).Y, 0);
        var bank = MathF.Abs(toLeft) switch
        {
            < 10 => 0,
            < 30 and var turn => 52 - 210 / turn,
            _ => 45,
        };
        return MathF.CopySign(bank, toLeft);
    }

    /// <summary>A random point near the plane and inside the flight box.</summary>
    public static Vector3 CalcRandomTargetPoition(IAIPlaneEntity entity)
    {
        var position = entity.AITrans.Position;
        var forward = entity.AITrans.Forward;
        var box = AICfg.Boundary;
        return new Vector3(
            CalcRandomAxisValue(position.X, forward.X, box.MinX, box.MaxX),
            CalcRandomAxisValue(position.Y, forward.Y, LowestWanderHeight, box.MaxY),
            CalcRandomAxisValue(position.Z, forward.Z, box.MinZ, box.MaxZ));
    }

    /// <summary>A random step along an axis. A step down is more likely near the maximum, and when the plane already descends.</summary>
    /// <param name="normalized">The heading's component on this axis, from -1 to 1.</param>
    public static float CalcRandomAxisValue(float cur, float normalized, float min, float max)
    {
        var step = Rng.Value < (1 - normalized) * (cur - min) / (max - min) ? -WanderStep : WanderStep;
        return MathF.Max(min, MathF.Min(cur + step, max));
    }

    /// <summary>A random deviation for <see cref="Deviate"/> whose total size lies between the two angles.</summary>
    public static Vector2 CalcRandomRotateAngle(float minAngle, float maxAngle)
    {
        var radius = Rng.Range(minAngle, maxAngle);
        var x = Rng.Range(-radius, radius);
        var y = MathF.Sqrt(MathF.Max(0, radius * radius - x * x));
        return new Vector2(x, Rng.Chance(0.5f) ? -y : y);
    }

    /// <summary>Turns a direction by y about the world's vertical, then by x about the world's x axis.</summary>
    public static Vector3 Deviate(Vector3 direction, Vector2 angles) =>
        MathUtil.RotateVector3(Yaw(direction, angles.Y), Vector3.UnitX, angles.X);

    /// <summary>Turns a direction about the world's vertical; positive is to the right.</summary>
    public static Vector3 Yaw(Vector3 direction, float angle) => MathUtil.RotateVector3(direction, Vector3.UnitY, angle);

    public static bool IsRecaptureFlag(AIPlaneEntity entity) => entity.IsMajorStateActive(AIPlaneStateType.Flag_Recapture);

    /// <summary>True if the plane is on its final approach to a dropped flag, where it must not avoid the ground.</summary>
    public static bool IsCloseToRecaptureFlag(AIPlaneEntity entity) => IsRecaptureFlag(entity) && entity.MajorStateMachine.CurrentState!.Substep == 1;

    /// <summary>May reverse the heading with a half loop when the point to fly to lies behind the plane.</summary>
    public static void TryAerobaticWhenMoveAway(AIPlaneEntity entity, Vector3 targetPosition)
    {
        if (!entity.IsInAerobatic && AngleOffNose(entity.AITrans, targetPosition) > 150 && Rng.Chance(entity.GradeParam.moveAwayFlipFlopProb))
            entity.MajorStateMachine.StartAerobaticIfClear(AIAerobaticType.back);
    }
}
