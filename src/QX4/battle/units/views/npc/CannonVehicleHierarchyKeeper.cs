namespace Zarn;

/// <summary>What one sees of a vehicle with a cannon.</summary>
public class CannonVehicleHierarchyKeeper : BatteryHierarchyKeeper;
