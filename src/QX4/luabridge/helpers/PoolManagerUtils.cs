/*
 * Offers the pools as properties, so that scripts need no type arguments. The properties go
 * through GetPoolManagerInst, which reads Inst anew at each access, so nothing is cached here.
 */
namespace Zarn;

/// <summary>Object pools of projectiles, for scripts.</summary>
public static class PoolManagerUtils
{
    public static IPoolManager PoolManagerInst_BulletMove => GetPoolManagerInst<BulletMove>();

    public static IPoolManager PoolManagerInst_FakeBullet => GetPoolManagerInst<FakeBullet>();

    public static IPoolManager PoolManagerInst_MissileTrace => GetPoolManagerInst<MissileTrace>();

    public static IPoolManager PoolManagerInst_MissileChunk => GetPoolManagerInst<MissileChunk>();

    public static IPoolManager PoolManagerInst_ColorSmoke => GetPoolManagerInst<ColorSmoke>();

    public static IPoolManager PoolManagerInst_PlaneSmokeControl => GetPoolManagerInst<PlaneSmokeControl>();

    public static IPoolManager PoolManagerInst_DecoyOne => GetPoolManagerInst<DecoyOne>();

    /// <summary>
    /// T selects the pool, because static members of a generic class are separate for each type
    /// argument.
    /// </summary>
    public static IPoolManager GetPoolManagerInst<T>() where T : Component => GenericPoolManager<T>.Inst;
}
