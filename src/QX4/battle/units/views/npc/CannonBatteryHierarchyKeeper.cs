namespace Zarn;

/// <summary>What one sees of a cannon battery.</summary>
public class CannonBatteryHierarchyKeeper : BatteryHierarchyKeeper;
