namespace Zarn;

/// <summary>A tank.</summary>
public class TankBatteryAction : BatteryActionBase;
