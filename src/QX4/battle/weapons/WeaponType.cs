namespace Zarn;

/// <summary>The four weapon slots of a plane, and two values for none of them.</summary>
public enum WeaponType : byte
{
    Cannon = 0,
    Missile = 1, // against planes
    MissileGr = 2, // against ground targets
    Decoy = 3,
    Campaign = 4,
    Null = 5,
}
