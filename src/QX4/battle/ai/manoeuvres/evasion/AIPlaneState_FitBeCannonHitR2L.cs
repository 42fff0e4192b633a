namespace Zarn;

/// <summary>Crosses in front of the target from right to left.</summary>
public class AIPlaneState_FitBeCannonHitR2L : AIPlaneState_FitBeCannonHit
{
    public override AIPlaneStateType StateType => AIPlaneStateType.FitBeCannonHitR2L;

    protected override int GetSide() => 1;
}
