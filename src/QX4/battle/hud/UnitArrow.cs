namespace Zarn;

/// <summary>Points at a unit that is not in view.</summary>
public class UnitArrow : SceneBehaviour;
