namespace Zarn;

/// <summary>The turning fight, slowing down.</summary>
public class AIPlaneState_NearDownSpeedRotate : AIPlaneState_NearRotate
{
    public override AIPlaneStateType StateType => AIPlaneStateType.NearDownSpeedRotate;
}
