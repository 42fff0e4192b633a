/*
 * Gives the base class the living drone carrier as its obstacle, within 1500 m in all three axes.
 * Once the carrier is dead, Obstacle is null and no new turn begins.
 */
namespace Zarn;

/// <summary>Avoids the drone carrier while it lives.</summary>
public class AIPlaneGlobalState_AvoidDroneCarrier : AIPlaneGlobalState_AvoidLargeUnit
{
    public override AIPlaneStateType StateType => AIPlaneStateType.AvoidDroneCarrier;

    protected override UnitManager? Obstacle => BattleContext.DroneCarrier.OrNull() is { IsAlive: true } carrier ? carrier : null;

    protected override float AvoidSqrDis => 1500 * 1500;
}
