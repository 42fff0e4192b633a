namespace Zarn;

/// <summary>Controls a brain's weapons, one at a time. It never steers; the major states aim.</summary>
public class AIPlaneFireStateMachine(AIPlaneEntity entity) : AIPlaneSimpleStateMachine(entity)
{
    public AIPlaneFireState_PrepareFire PrepareFire { get; } = entity.InstanceState<AIPlaneFireState_PrepareFire>();

    public AIPlaneFireState_FireMissile FireMissile { get; } = entity.InstanceState<AIPlaneFireState_FireMissile>();

    public AIPlaneFireState_FireCannon FireCannon { get; } = entity.InstanceState<AIPlaneFireState_FireCannon>();

    public AIPlaneFireState_FireDecoy FireDecoy { get; } = entity.InstanceState<AIPlaneFireState_FireDecoy>();
}
