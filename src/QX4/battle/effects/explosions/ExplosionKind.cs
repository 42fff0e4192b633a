using Zarn.QX4;

namespace Zarn;

/// <summary>One pooled effect of the <see cref="ExplosionManager"/>.</summary>
/// <param name="Name">The pool's key, and the template's name in "explosion_prefab".</param>
/// <param name="Count">Copies made while the battle loads. The pool grows when they are all out.</param>
/// <param name="Seconds">Game time until a copy returns to the pool.</param>
/// <param name="Modes">The only game modes that have the pool; null for all.</param>
readonly record struct ExplosionKind(string Name, int Count, float Seconds, CameraFacing Facing = CameraFacing.Never, GameMode[]? Modes = null)
{
    public static readonly ExplosionKind OtherPlane = new("OtherPlaneExplosion", 6, 8, CameraFacing.Always);
    public static readonly ExplosionKind PlayerPlane = new("PlayerPlaneExplosion", 1, 8, CameraFacing.Once);
    public static readonly ExplosionKind MissileOnOther = new("MissileExplosion_HitOther", 10, 3);
    public static readonly ExplosionKind MissileOnPlayer = new("MissileExplosion_HitPlayer", 2, 3);
    public static readonly ExplosionKind MissileOnWater = new("MissileExplosion_HitWater", 4, 2);
    public static readonly ExplosionKind CannonOnWater = new("CannonExplosion_HitWater", 16, 1);
    public static readonly ExplosionKind CannonOnOther = new("CannonExplosion_HitOther", 48, 1);

    /// <summary>The cannon's hit on terrain. It returns to its pool after the time in its template.</summary>
    public static readonly ExplosionKind CannonOnTerrain = new("CannonExplosion_HitTerrain", 16, 0);

    public static readonly ExplosionKind Laser = new("LaserExplosion_Hit", 4, 1, Modes: [GameMode.NEXO_AirIntercept]);
    public static readonly ExplosionKind RailGun = new("Explosion_railGunHit", 4, 7, Modes: [GameMode.NEXO_AirIntercept]);
    public static readonly ExplosionKind Boat = new("BoatExplosion", 1, 6, Modes: [GameMode.LABS_NAVAL_BATTLE]);

    public static readonly ExplosionKind GroundUnit = new("GroundUnitExplosion", 4, 5, Modes:
        [GameMode.LABS_NAVAL_BATTLE, GameMode.NEXO_ACT_BDB, GameMode.Demo_BDB, GameMode.CareerN, GameMode.NEXO_ESCORTAIRBUS]);

    public static readonly IReadOnlyList<ExplosionKind> All =
    [
        OtherPlane, PlayerPlane, MissileOnOther, MissileOnPlayer, MissileOnWater, CannonOnWater, CannonOnTerrain, CannonOnOther,
        Laser, RailGun, GroundUnit, Boat,
    ];

    public bool IsPooledIn(GameMode mode) => Modes == null || Modes.Contains(mode);
}
