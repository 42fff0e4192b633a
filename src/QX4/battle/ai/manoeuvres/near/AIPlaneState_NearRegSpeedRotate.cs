namespace Zarn;

/// <summary>The turning fight, at normal speed.</summary>
public class AIPlaneState_NearRegSpeedRotate : AIPlaneState_NearRotate
{
    public override AIPlaneStateType StateType => AIPlaneStateType.NearRegSpeedRotate;
}
