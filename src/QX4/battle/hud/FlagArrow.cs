namespace Zarn;

/// <summary>Points at a battle flag that is not in view.</summary>
public class FlagArrow : SceneBehaviour;
