namespace Zarn;

/// <summary>Leaves the crowd around the target at the same height.</summary>
public class AIPlaneState_MoveAwayMeleeCenter : AIPlaneState_FixedAim
{
    const float CrowdSqrRadius = 2000 * 2000;
    const float LeaveDistance = 4000;

    public override AIPlaneStateType StateType => AIPlaneStateType.MoveAwayMeleeCenter;

    protected override AIStateChecks Checks => AIStateChecks.None;

    /// <summary>The number of living units near a point and their average position, which is the point itself if there are none.</summary>
    public static (int Count, Vector3 Center) MeasureCrowd(Vector3 point)
    {
        var (count, sum) = (0, Vector3.Zero);
        foreach (var unit in BattleContext.GetAllUnits())
            if (unit.Exists() && unit.IsAlive && Vector3.DistanceSquared(unit.Transform.Position, point) < CrowdSqrRadius)
                (count, sum) = (count + 1, sum + unit.Transform.Position);

        return (count, count == 0 ? point : sum / count);
    }

    protected override Vector3 ChooseAim()
    {
        var (_, center) = MeasureCrowd(Target.Position);
        return (Plane.Position + Mathx.Normalize(Plane.Position - center) * LeaveDistance) with { Y = center.Y };
    }
}
