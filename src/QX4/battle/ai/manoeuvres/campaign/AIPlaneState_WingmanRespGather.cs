namespace Zarn;

/// <summary>A wingman returns to his leader on command.</summary>
public class AIPlaneState_WingmanRespGather : AIPlaneState_CampaignState3
{
    public override AIPlaneStateType StateType => AIPlaneStateType.WingmanRespGather;
}
