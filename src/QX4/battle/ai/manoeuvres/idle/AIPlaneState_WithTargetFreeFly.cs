namespace Zarn;

/// <summary>Wanders and ignores the target, as long as its distance stays the same class.</summary>
public abstract class AIPlaneState_WithTargetFreeFly : AIPlaneState_FreeFly
{
    protected override AIStateChecks Checks => AIStateChecks.Distance;
}
