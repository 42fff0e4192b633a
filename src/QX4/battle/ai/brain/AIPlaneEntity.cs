namespace Zarn;

/// <summary>Not built yet: the brain of an AI plane. It only flies straight on.</summary>
public class AIPlaneEntity(AIPlaneAction planeAction, AIControl control) : IAIPlaneEntity
{
    public AIPlaneAction PlaneAction => planeAction;

    public AIControl Control => control;

    public Transform AITrans => planeAction.Keeper!.Root!;

    public Transform Fighter => planeAction.Keeper!.Model!;

    public Transform? AttackTarget => AttackTargetUnit.OrNull()?.Keeper.OrNull()?.Root;

    public UnitManager? AttackTargetUnit { get; set; }

    public float RotateZVelocity { get; set; }

    public float CurrentSpeed { get; set; } = 200;

    public AIAerobaticType AerobaticType => AIAerobaticType.none;

    public void SetAttackTarget(UnitManager? target) => AttackTargetUnit = target;

    public void ExecuteMachine() { }
}
