namespace Zarn;

/// <summary>Wanders and ignores the target, as long as it stays inside the distance window.</summary>
public abstract class AIPlaneState_WithTargetFreeFly : AIPlaneState_FreeFly
{
    protected override AIStateChecks Checks => AIStateChecks.Distance;
}
