namespace Zarn;

/// <summary>The marker on a battle flag.</summary>
public class FlagTargetRect : SceneBehaviour;
