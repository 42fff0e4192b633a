namespace Zarn;

/// <summary>What one sees of a tank.</summary>
public class TankHierarchyKeeper : BatteryHierarchyKeeper;
