namespace Zarn;

/// <summary>Wanders while there is no target.</summary>
public class AIPlaneState_NoTargetFreeFly : AIPlaneState_FreeFly
{
    public override AIPlaneStateType StateType => AIPlaneStateType.NoTargetFreeFly;

    protected override AIStateChecks Checks => AIStateChecks.None;
}
