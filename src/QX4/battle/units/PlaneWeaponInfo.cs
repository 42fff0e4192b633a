namespace Zarn;

/// <summary>The weapons that a plane carries.</summary>
public record struct PlaneWeaponInfo(int AirMissileId, int GroundMissileId, int CannonId, int DecoyId);
