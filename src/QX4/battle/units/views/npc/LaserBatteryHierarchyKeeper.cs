namespace Zarn;

/// <summary>What one sees of a laser battery.</summary>
public class LaserBatteryHierarchyKeeper : BatteryHierarchyKeeper;
