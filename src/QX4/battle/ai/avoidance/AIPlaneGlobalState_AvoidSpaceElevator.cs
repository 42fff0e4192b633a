/*
 * Gives the base class the space elevator as its obstacle. Axes drops the height, so the 1200 m
 * limit applies to horizontal distance alone.
 */
namespace Zarn;

/// <summary>Avoids the space elevator at any height.</summary>
public class AIPlaneGlobalState_AvoidSpaceElevator : AIPlaneGlobalState_AvoidLargeUnit
{
    public override AIPlaneStateType StateType => AIPlaneStateType.AvoidSpaceElevator;

    protected override UnitManager? Obstacle => BattleContext.SpaceElevator;

    protected override float AvoidSqrDis => 1200 * 1200;

    protected override Vector3 Axes => new(1, 0, 1);
}
