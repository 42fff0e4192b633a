namespace Zarn;

/// <summary>A strafing run on a ground target.</summary>
public class AIPlaneState_NearDownSpeedAttackGround : AIPlaneState_NearDownSpeedAttack
{
    public override AIPlaneStateType StateType => AIPlaneStateType.NearDownSpeedAttackGround;
}
