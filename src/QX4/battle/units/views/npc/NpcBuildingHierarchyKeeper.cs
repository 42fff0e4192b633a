namespace Zarn;

/// <summary>What one sees of a building.</summary>
public class NpcBuildingHierarchyKeeper : UnitHierarchyKeeper;
