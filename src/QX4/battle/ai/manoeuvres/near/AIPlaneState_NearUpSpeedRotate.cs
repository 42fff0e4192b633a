/*
 * Steers like its base, whose speed-up check skips this state type.
 */
namespace Zarn;

/// <summary>The turning fight, accelerating.</summary>
public class AIPlaneState_NearUpSpeedRotate : AIPlaneState_NearRotate
{
    public override AIPlaneStateType StateType => AIPlaneStateType.NearUpSpeedRotate;
}
