namespace Zarn;

/// <summary>What one sees of a missile battery.</summary>
public class MissileBatteryHierarchyKeeper : BatteryHierarchyKeeper;
