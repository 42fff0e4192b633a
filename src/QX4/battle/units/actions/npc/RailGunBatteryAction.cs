namespace Zarn;

/// <summary>A turret that fires a rail gun.</summary>
public class RailGunBatteryAction : BatteryActionBase;
