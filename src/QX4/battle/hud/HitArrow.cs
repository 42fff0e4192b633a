namespace Zarn;

/// <summary>Shows from where the player was hit.</summary>
public class HitArrow : SceneBehaviour;
