namespace Zarn;

/// <summary>A missile in flight.</summary>
public class MissileTrace : SceneBehaviour;
