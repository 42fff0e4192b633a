namespace Zarn;

/// <summary>Marks a building of the scene.</summary>
public class NpcCtrl_Building : SceneBehaviour;
