namespace Zarn;

/// <summary>The turning fight, speeding up.</summary>
public class AIPlaneState_NearUpSpeedRotate : AIPlaneState_NearRotate
{
    public override AIPlaneStateType StateType => AIPlaneStateType.NearUpSpeedRotate;
}
