using Zarn;

namespace QX4.Tests;

public sealed class BattleSceneTests
{
    [Fact]
    public void ABattleHasItsBulletsAndEffectsAtHand()
    {
        Engine.Reset();
        using var log = new LogCapture();
        var script = new WorldObject("Level4").AddComponent<SimpleSceneBehaviour>();
        script.Enabled = false;
        var scene = script.WorldObject.AddComponent<Level4>();
        Engine.Step();

        Assert.Equal((false, true), (scene.Enabled, script.Enabled));
        IPoolManager[] pools =
        [
            GenericPoolManager<BulletMove>.Inst, GenericPoolManager<FakeBullet>.Inst, GenericPoolManager<MissileTrace>.Inst,
            GenericPoolManager<MissileChunk>.Inst, GenericPoolManager<ColorSmoke>.Inst, GenericPoolManager<Laser>.Inst,
            GenericPoolManager<RailGunProjectile>.Inst, GenericPoolManager<PlaneSmokeControl>.Inst, GenericPoolManager<DecoyOne>.Inst,
        ];
        Assert.Equal([128, 32, 24, 48, 2, 3, 1, 6, 40], pools.Select(pool => pool.AvailableCount));
        log.AssertNoErrors();
    }
}
