namespace Zarn;

/// <summary>Base of avoiding a very large unit ahead, by turning away until it is beside the plane.</summary>
public abstract class AIPlaneGlobalState_AvoidLargeUnit : AIPlaneState
{
    const float DetectObstacleInterval = 1;
    const float AvoidDuration = 5;

    AITimer check;
    AITimer avoid;
    Vector3 targetPosition;

    /// <summary>The unit to avoid; null if there is none.</summary>
    protected abstract UnitManager? Obstacle { get; }

    protected abstract float AvoidSqrDis { get; }

    /// <summary>The relevant world axes: 1 to include an axis, 0 for one along which the unit is endless.</summary>
    protected virtual Vector3 Axes => Vector3.One;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        Substep = 0;
        check.Start(DetectObstacleInterval);
    }

    public override bool Excute()
    {
        if (entity.IsInAerobatic) return false;
        if (Substep == 0 && check.Every(DetectObstacleInterval)) CheckObstacle();
        if (Substep == 0) return false;

        if (avoid.IsDue)
            (Substep, check) = (0, default);
        else
            SteerTo(targetPosition);

        return true;
    }

    void CheckObstacle()
    {
        if (Obstacle.OrNull() is not { } unit) return;
        var (toUnit, forward) = ((unit.Transform.Position - Plane.Position) * Axes, Plane.Forward * Axes);
        var angle = Mathx.Angle(forward, toUnit);
        if (toUnit.LengthSquared() > AvoidSqrDis || angle >= 90) return;

        // Flying exactly at the unit leaves no axis to turn about; go round it level then.
        var axis = Mathx.Normalize(Vector3.Cross(forward, toUnit));
        targetPosition = AimAlong(MathUtil.RotateVector3(forward, axis == Vector3.Zero ? Vector3.UnitY : axis, angle - 90));
        avoid.Start(AvoidDuration);
        Substep = 1;
    }
}
