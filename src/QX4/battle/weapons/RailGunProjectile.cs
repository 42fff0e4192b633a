namespace Zarn;

/// <summary>A rail gun's projectile in flight.</summary>
public class RailGunProjectile : SceneBehaviour;
