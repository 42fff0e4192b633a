namespace Zarn;

/// <summary>What one sees of the planes that relieve the escort.</summary>
public class ReliefPlanesKeeper : UnitHierarchyKeeper;
