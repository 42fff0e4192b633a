namespace Zarn;

/// <summary>A cannon on the ground or on a ship.</summary>
public class CannonBatteryAction : BatteryActionBase;
