namespace Zarn;

/// <summary>What one sees of the airliner.</summary>
public class NpcAirbusHierarchyKeeper : UnitHierarchyKeeper;
