namespace Zarn;

/// <summary>The view of a vehicle with a cannon.</summary>
public class CannonVehicleHierarchyKeeper : BatteryHierarchyKeeper;
