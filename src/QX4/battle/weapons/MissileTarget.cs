namespace Zarn;

/// <summary>What missiles lock on a unit.</summary>
public class MissileTarget : SceneBehaviour;
