namespace Zarn;

/// <summary>A missile run, at normal speed.</summary>
public class AIPlaneState_MidRegSpeedMissileFire : AIPlaneState_MidMissileFire
{
    public override AIPlaneStateType StateType => AIPlaneStateType.MidRegSpeedMissileFire;
}
