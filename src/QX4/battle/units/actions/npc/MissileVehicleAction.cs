namespace Zarn;

/// <summary>A vehicle with missiles that follows a path. Every client moves it independently.</summary>
public class MissileVehicleAction : MissileBatteryAction
{
    MoveModule moveModule;

    public override UnitManager? CurrentTarget => AttackTargetUnit;

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        moveModule = new MoveModule(this, unitData);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (moveModule.Step()) (Keeper as MissileVehicleHierarchyKeeper).OrNull()?.PlayDust(moveModule.IsMoving);
    }
}
