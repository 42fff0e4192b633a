namespace Zarn;

/// <summary>The marker on a battle unit.</summary>
public class TargetRect : SceneBehaviour;
