namespace Zarn;

/// <summary>A missile run, slowing down.</summary>
public class AIPlaneState_MidDownSpeedMissileFire : AIPlaneState_MidMissileFire
{
    public override AIPlaneStateType StateType => AIPlaneStateType.MidDownSpeedMissileFire;
}
