namespace Zarn;

/// <summary>A novice runs straight away from a target at middle distance.</summary>
public class AIPlaneState_LowAiMidMoveAway : AIPlaneState_LowAiNearMoveAway
{
    public override AIPlaneStateType StateType => AIPlaneStateType.LowAiMidMoveAway;
}
