namespace Zarn;

/// <summary>What shakes a camera.</summary>
public enum ShakeType
{
    ShootByMissile = 0,
    ShootByCannon = 1,
    ShakeBySonicBoom = 2,
    ShootByRailGun = 3,
}
