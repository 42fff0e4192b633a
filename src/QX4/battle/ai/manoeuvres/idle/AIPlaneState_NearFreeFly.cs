namespace Zarn;

/// <summary>Wanders while the target is close.</summary>
public class AIPlaneState_NearFreeFly : AIPlaneState_WithTargetFreeFly
{
    public override AIPlaneStateType StateType => AIPlaneStateType.NearFreeFly;
}
