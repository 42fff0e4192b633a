namespace Zarn;

/// <summary>The position of a brain's target. The sectors are those of <see cref="AIUtils.CalcRelativeArea"/>.</summary>
public class AIAttackTargetStatus
{
    public bool hasTarget;
    public int area_A; // where the target sees the AI plane
    public int area_B; // where the AI plane sees the target
    public float dis2Target; // -1 without a target

    public override string ToString() => $"[AIAttackTargetStatus: hasTarget={hasTarget}, area_A={area_A}, area_B={area_B}, dis2Target={dis2Target}]";
}
