namespace Zarn;

/// <summary>A missile launcher that drives along a path. Every client drives it by itself.</summary>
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
