namespace Zarn;

/// <summary>Points at a missile that is not in view.</summary>
public class MissileArrow : SceneBehaviour;
