namespace Zarn;

/// <summary>The hub of a battle unit.</summary>
public class UnitManager : SceneBehaviour;
