namespace Zarn;

/// <summary>A turret that fires a beam.</summary>
public class LaserBatteryAction : BatteryActionBase;
