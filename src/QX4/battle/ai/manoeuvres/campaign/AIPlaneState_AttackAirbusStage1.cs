using Zarn.QX4;

namespace Zarn;

/// <summary>An enemy fighter's attack on the airliner. Near it, the second stage follows.</summary>
public class AIPlaneState_AttackAirbusStage1 : AIPlaneState_FlyToUnit
{
    public override AIPlaneStateType StateType => AIPlaneStateType.AttackAirbusStage1;

    protected override UnitManager? ChooseGoal() => BattleContext.PrimeUnit;

    protected override bool Arrive()
    {
        Machine.ForceState(AIPlaneStateType.AttackAirbusStage2);
        return false;
    }
}
