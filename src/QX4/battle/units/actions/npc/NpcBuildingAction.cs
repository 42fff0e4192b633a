namespace Zarn;

/// <summary>The behaviour of a building, which can only take damage.</summary>
public class NpcBuildingAction : UnitActionBase;
