namespace Zarn;

/// <summary>What one sees of a rail gun.</summary>
public class RailGunBatteryHierarchyKeeper : BatteryHierarchyKeeper;
