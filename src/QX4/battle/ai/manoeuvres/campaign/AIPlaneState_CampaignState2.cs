/*
 * Chooses the goal on entry; the base class steers to its current position and hands over within
 * 1000 m.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>Returns to the airliner.</summary>
public class AIPlaneState_CampaignState2 : AIPlaneState_FlyToUnit
{
    public override AIPlaneStateType StateType => AIPlaneStateType.CampaignState2;

    protected override UnitManager? ChooseGoal() => BattleContext.PrimeUnit;
}
