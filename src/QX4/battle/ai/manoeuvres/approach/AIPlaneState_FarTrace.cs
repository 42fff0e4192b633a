namespace Zarn;

/// <summary>Flies roughly to the place where a distant target was at the start.</summary>
public class AIPlaneState_FarTrace : AIPlaneState_FixedAim
{
    public override AIPlaneStateType StateType => AIPlaneStateType.FarTrace;

    protected override AIStateChecks Checks => AIStateChecks.Distance;

    protected override Vector3 ChooseAim() => AimRoughlyAlong(ToTarget);
}
