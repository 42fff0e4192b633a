namespace Zarn;

/// <summary>What one sees of a vehicle with missiles.</summary>
public class MissileVehicleHierarchyKeeper : BatteryHierarchyKeeper;
