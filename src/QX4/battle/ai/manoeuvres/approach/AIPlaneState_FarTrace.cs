namespace Zarn;

/// <summary>Heads roughly for where a distant target was on entry.</summary>
public class AIPlaneState_FarTrace : AIPlaneState_FixedAim
{
    public override AIPlaneStateType StateType => AIPlaneStateType.FarTrace;

    protected override AIStateChecks Checks => AIStateChecks.Distance;

    protected override Vector3 ChooseAim() => AimRoughlyAlong(ToTarget);
}
