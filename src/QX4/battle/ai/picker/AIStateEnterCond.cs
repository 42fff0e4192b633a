namespace Zarn;

/// <summary>The conditions under which a major state can be selected.</summary>
/// <param name="needTarget">1 if a target is needed, -1 if there must be none, 0 if it doesn't matter.</param>
/// <param name="area_A">The sectors in which the target may see the AI plane; null is any.</param>
/// <param name="area_B">The sectors in which the AI plane may see the target; null is any.</param>
public class AIStateEnterCond(int needTarget, List<int>? area_A, List<int>? area_B, float minDistance, float maxDistance)
{
    [PublicApi] public int NeedTarget => needTarget;

    public int AreaMask_A { get; } = CalcMask(area_A);

    public int AreaMask_B { get; } = CalcMask(area_B);

    public float MinDistance => minDistance;

    public float MaxDistance => maxDistance;

    /// <summary>A mask with one bit for each sector. Without a list, or with a 0 in it, the mask is 0, which accepts every sector.</summary>
    public static int CalcMask(List<int>? areas) => areas == null || areas.Contains(0) ? 0 : areas.Aggregate(0, (mask, area) => mask | 1 << area);

    public bool IsInWindow(float distance) => minDistance <= distance && distance <= maxDistance;

    public bool IsMetBy(AIAttackTargetStatus status) =>
        needTarget != (status.hasTarget ? -1 : 1) && IsInWindow(status.dis2Target)
        && AIUtils.IsInArea(status.area_A, AreaMask_A) && AIUtils.IsInArea(status.area_B, AreaMask_B);
}
