namespace Zarn;

/// <summary>Crosses in front of the target from left to right.</summary>
public class AIPlaneState_FitBeCannonHitL2R : AIPlaneState_FitBeCannonHit
{
    public override AIPlaneStateType StateType => AIPlaneStateType.FitBeCannonHitL2R;

    protected override int GetSide() => -1;
}
