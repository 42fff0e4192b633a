/*
 * Tells a unit's action what hurt it, in a one-byte enum that WireLayout can carry.
 */
namespace Zarn;

/// <summary>The cause of damage.</summary>
public enum DamageSource : byte
{
    Unknown = 0,
    Cannon = 1,
    Missile = 2,
    Bomb = 3,
    Plane = 4,
    Laser = 5,
    RailGun = 6,
    Tank = 7,
    Terrain = 8,
}
