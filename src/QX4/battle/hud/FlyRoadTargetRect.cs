namespace Zarn;

/// <summary>The marker on the next way point.</summary>
public class FlyRoadTargetRect : SceneBehaviour;
