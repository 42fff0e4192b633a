namespace Zarn;

/// <summary>A cannon bullet in flight.</summary>
public class BulletMove : SceneBehaviour;
