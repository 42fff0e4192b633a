namespace Zarn;

/// <summary>A cannon that drives along a route.</summary>
public class CannonVehicleAction : CannonBatteryAction;
