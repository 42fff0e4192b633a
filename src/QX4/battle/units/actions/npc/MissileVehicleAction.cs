namespace Zarn;

/// <summary>A missile launcher that drives along a route.</summary>
public class MissileVehicleAction : MissileBatteryAction;
