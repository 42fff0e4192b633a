namespace Zarn;

/// <summary>Flies away from a ground target at middle distance.</summary>
public class AIPlaneState_MidMoveAwayGround : AIPlaneState_MidMoveAway
{
    public override AIPlaneStateType StateType => AIPlaneStateType.MidMoveAwayGround;
}
