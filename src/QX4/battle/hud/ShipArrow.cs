namespace Zarn;

/// <summary>Points at a warship that is not in view.</summary>
public class ShipArrow : SceneBehaviour;
