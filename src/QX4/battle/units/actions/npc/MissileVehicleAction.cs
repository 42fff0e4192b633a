namespace Zarn;

/// <summary>A vehicle with missiles that follows a path. Every client moves it independently.</summary>
public class MissileVehicleAction : MissileBatteryAction
{
    MoveModule _moveModule;

    public override UnitManager? CurrentTarget => AttackTargetUnit;

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        _moveModule = new MoveModule(this, unitData);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_moveModule.Step()) (Keeper as MissileVehicleHierarchyKeeper).OrNull()?.PlayDust(_moveModule.IsMoving);
    }
}
