namespace Zarn;

/// <summary>What one sees of the drone carrier.</summary>
public class DroneCarrierHierarchyKeeper : UnitHierarchyKeeper;
