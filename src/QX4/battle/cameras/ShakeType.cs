namespace Zarn;

/// <summary>The causes for shaking a camera.</summary>
public enum ShakeType
{
    ShootByMissile = 0,
    ShootByCannon = 1,
    ShakeBySonicBoom = 2,
    ShootByRailGun = 3,
}
