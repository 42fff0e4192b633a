namespace Zarn;

/// <summary>A wingman returns to his leader by himself.</summary>
public class AIPlaneState_CampaignState3 : AIPlaneState_FlyToUnit
{
    public override AIPlaneStateType StateType => AIPlaneStateType.CampaignState3;

    protected override UnitManager? ChooseGoal() => AICfg.GetLeaderUnit(entity.Unit);
}
