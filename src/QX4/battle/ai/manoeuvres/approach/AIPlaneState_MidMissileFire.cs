namespace Zarn;

/// <summary>A missile run: closes in with the target 15° to 30° off the nose.</summary>
public abstract class AIPlaneState_MidMissileFire() : AIPlaneState_OffsetPursuit(15, 30)
{
    protected override AIStateChecks Checks => AIStateChecks.Distance | AIStateChecks.TargetSector;
}
