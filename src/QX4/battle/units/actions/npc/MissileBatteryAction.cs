namespace Zarn;

/// <summary>A missile launcher on the ground or on a ship.</summary>
public class MissileBatteryAction : BatteryActionBase;
