namespace Zarn;

/// <summary>Points at the next way point.</summary>
public class FlyRoadArrow : SceneBehaviour;
