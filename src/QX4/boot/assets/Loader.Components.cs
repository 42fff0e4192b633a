/*
 * Pairs the components used for shots, effects, target frames and arrows with the full keys of
 * their prefabs. Each method passes its key to SceneBehaviourLoader, which loads the prefab
 * through PrefabLoader and takes the component from its root. The loaded asset is held by a handle
 * until CloseHandles, and a missing prefab gives null, so callers must check the result.
 */
namespace Zarn;

public static partial class Loader
{
    /// <summary>
    /// The type and the key are matched by hand here, and the compiler can't check that they fit:
    /// this prefab is called InstantBullet, but its component is BulletMove.
    /// </summary>
    public static BulletMove? BulletLoader() => SceneBehaviourLoader<BulletMove>("game_etc_InstantBullet");

    public static FakeBullet? FakeBulletLoader() => SceneBehaviourLoader<FakeBullet>("game_etc_FakeBullet");

    public static MissileTrace? MissileTraceLoader() => SceneBehaviourLoader<MissileTrace>("particle_prefab_MissileTrace");

    public static MissileChunk? MissileChunkLoader() => SceneBehaviourLoader<MissileChunk>("particle_prefab_MissileChunk");

    public static ColorSmoke? ColorSmokeLoader() => SceneBehaviourLoader<ColorSmoke>("particle_prefab_ColorSmoke");

    public static Laser? LaserLoader() => SceneBehaviourLoader<Laser>("particle_prefab_Laser");

    public static RailGunProjectile? RailGunProjectileLoader() => SceneBehaviourLoader<RailGunProjectile>("particle_prefab_RailGunProjectile");

    /// <summary>
    /// The key lacks the "Control" of the component's name.
    /// </summary>
    public static PlaneSmokeControl? PlaneSmokeLoader() => SceneBehaviourLoader<PlaneSmokeControl>("particle_prefab_PlaneSmoke");

    public static DecoyOne? DecoyOneLoader() => SceneBehaviourLoader<DecoyOne>("particle_prefab_DecoyOne");

    public static TargetRect? TargetRectLoader() => SceneBehaviourLoader<TargetRect>("ui_prefab_TargetRect");

    public static HitArrow? HitArrowLoader() => SceneBehaviourLoader<HitArrow>("ui_prefab_HitArrow");

    public static FlagTargetRect? FlagTargetRectLoader() => SceneBehaviourLoader<FlagTargetRect>("ui_prefab_FlagTargetRect");

    public static ShipTargetRect? ShipTargetRectLoader() => SceneBehaviourLoader<ShipTargetRect>("ui_prefab_ShipTargetRect");

    /// <summary>
    /// "Radar" is part of the method's name but not of the key, here and in the arrow loaders
    /// below.
    /// </summary>
    public static MissileArrow? MissileArrowRadarLoader() => SceneBehaviourLoader<MissileArrow>("ui_prefab_MissileArrow");

    public static UnitArrow? ArrowRadarLoader() => SceneBehaviourLoader<UnitArrow>("ui_prefab_UnitArrow");

    public static FlagArrow? FlagArrowRadarLoader() => SceneBehaviourLoader<FlagArrow>("ui_prefab_FlagArrow");

    public static ShipArrow? ShipArrowRadarLoader() => SceneBehaviourLoader<ShipArrow>("ui_prefab_ShipArrow");

    public static FlyRoadArrow? FlyRoadArrowRadarLoader() => SceneBehaviourLoader<FlyRoadArrow>("ui_prefab_FlyRoadArrow");

    public static FlyRoadTargetRect? FlyRoadTargetRectLoader() => SceneBehaviourLoader<FlyRoadTargetRect>("ui_prefab_FlyRoadTargetRect");
}
