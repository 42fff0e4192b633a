namespace Zarn;

/// <summary>Wanders while the target is at middle distance.</summary>
public class AIPlaneState_MidFreeFly : AIPlaneState_WithTargetFreeFly
{
    public override AIPlaneStateType StateType => AIPlaneStateType.MidFreeFly;
}
