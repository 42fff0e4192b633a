namespace Zarn;

/// <summary>Wanders while the target is far away.</summary>
public class AIPlaneState_FarFreeFly : AIPlaneState_WithTargetFreeFly
{
    public override AIPlaneStateType StateType => AIPlaneStateType.FarFreeFly;
}
