/*
 * Supplies the state type that selects the table row; steering and checks are inherited.
 */
namespace Zarn;

/// <summary>A missile run, accelerating.</summary>
public class AIPlaneState_MidUpSpeedMissileFire : AIPlaneState_MidMissileFire
{
    public override AIPlaneStateType StateType => AIPlaneStateType.MidUpSpeedMissileFire;
}
