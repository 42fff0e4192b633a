namespace Zarn;

/// <summary>Marks a building of the scene.</summary>
[PublicApi]
public class NpcCtrl_Building : SceneBehaviour;
