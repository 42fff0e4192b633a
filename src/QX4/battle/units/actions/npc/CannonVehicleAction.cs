namespace Zarn;

/// <summary>A vehicle with a cannon that follows a path. Every client moves it independently.</summary>
public class CannonVehicleAction : CannonBatteryAction
{
    MoveModule moveModule;

    public override UnitManager? CurrentTarget => Target;

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        moveModule = new MoveModule(this, unitData);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        moveModule.Step();
    }
}
