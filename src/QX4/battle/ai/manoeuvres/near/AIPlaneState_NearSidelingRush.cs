namespace Zarn;

/// <summary>Rushes past the target, keeping it 30° to 45° off the nose.</summary>
public class AIPlaneState_NearSidelingRush() : AIPlaneState_OffsetPursuit(30, 45)
{
    public override AIPlaneStateType StateType => AIPlaneStateType.NearSidelingRush;

    protected override AIStateChecks Checks => AIStateChecks.All;
}
