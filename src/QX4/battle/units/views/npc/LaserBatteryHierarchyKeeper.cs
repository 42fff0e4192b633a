namespace Zarn;

/// <summary>The view of a laser battery.</summary>
public class LaserBatteryHierarchyKeeper : BatteryHierarchyKeeper;
