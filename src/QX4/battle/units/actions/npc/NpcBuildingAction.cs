namespace Zarn;

/// <summary>A building: it can only be hit.</summary>
public class NpcBuildingAction : UnitActionBase;
