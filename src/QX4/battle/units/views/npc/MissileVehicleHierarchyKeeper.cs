namespace Zarn;

/// <summary>The view of a vehicle with missiles.</summary>
public class MissileVehicleHierarchyKeeper : DustyVehicleHierarchyKeeper;
