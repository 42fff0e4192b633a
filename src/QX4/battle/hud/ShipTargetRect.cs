namespace Zarn;

/// <summary>The marker on a warship.</summary>
public class ShipTargetRect : SceneBehaviour;
