/*
 * Plays the explosion effects through the static methods of ExplosionManager and watches them in
 * the pool. Begin sets the mode and creates the manager, without which the calls do nothing. The
 * main test starts a batch of copies, looks at them shortly after the start, just before the end
 * and just after it, then does the same again. The other tests cover an effect that the mode does
 * not have and a hit that is attached to its target.
 */
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

public sealed class ExplosionTests
{
    static readonly Vector3 place = new(10, 500, 30);

    /// <summary>
    /// The theory's rows pick the calls by these keys, since attributes cannot hold delegates. A
    /// key need not be the method's name: MissileExplosion_HitOther runs the terrain hit, and the
    /// method HitOther is run under Explosion_railGunHit with an effect name, a size and a duration
    /// of its own.
    /// </summary>
    static readonly Dictionary<string, Action> entryPoints = new()
    {
        ["OtherPlaneExplosion"] = () => ExplosionManager.OtherPlaneExplosion(place),
        ["PlayerPlaneExplosion"] = () => ExplosionManager.PlayerPlaneExplosion(place, 2),
        ["MissileExplosion_HitOther"] = () => ExplosionManager.MissileExplosion_HitTerrain(place),
        ["MissileExplosion_HitPlayer"] = () => ExplosionManager.MissileExplosion_HitPlayer(place),
        ["MissileExplosion_HitWater"] = () => ExplosionManager.MissileExplosion_HitWater(place),
        ["CannonExplosion_HitWater"] = () => ExplosionManager.CannonExplosion_HitWater(place),
        ["CannonExplosion_HitTerrain"] = () => ExplosionManager.CannonExplosion_HitTerrain(place),
        ["CannonExplosion_HitOther"] = () => ExplosionManager.CannonExplosion_HitOther(place, Quaternion.Identity),
        ["LaserExplosion_Hit"] = () => ExplosionManager.LaserExplosion_Hit(Target()),
        ["Explosion_railGunHit"] = () => ExplosionManager.MissileExplosion_HitOther(place, "", "Explosion_railGunHit", new Vector3(10), 7),
        ["GroundUnitExplosion"] = () => ExplosionManager.GroundUnitExplosion(place),
        ["BoatExplosion"] = () => ExplosionManager.BoatExplosion(place, Quaternion.Identity),
    };

    public ExplosionTests() => Engine.Reset();

    /// <summary>The second round uses copies that the first has returned.</summary>
    [Theory]
    [InlineData("OtherPlaneExplosion", 8)]
    [InlineData("PlayerPlaneExplosion", 8)]
    [InlineData("MissileExplosion_HitOther", 3)]
    [InlineData("MissileExplosion_HitPlayer", 3)]
    [InlineData("MissileExplosion_HitWater", 2)]
    [InlineData("CannonExplosion_HitWater", 1)]
    [InlineData("CannonExplosion_HitTerrain", 1.6f)]
    [InlineData("CannonExplosion_HitOther", 1)]
    [InlineData("LaserExplosion_Hit", 1, GameMode.NEXO_AirIntercept)]
    [InlineData("Explosion_railGunHit", 7, GameMode.NEXO_AirIntercept)]
    [InlineData("GroundUnitExplosion", 5, GameMode.NEXO_ACT_BDB)]
    [InlineData("BoatExplosion", 6, GameMode.LABS_NAVAL_BATTLE)]
    public void AnEffectShowsAndHasFadedWhenItReturnsToItsPool(string name, float seconds, GameMode mode = GameMode.SURVIVAL)
    {
        const int count = 9; // more than any pool begins with
        // There is no manager yet, so this call must come before Begin and must not throw.
        entryPoints[name](); // without a battle nothing happens
        Begin(mode);
        for (var round = 0; round < 2; round++)
        {
            for (var i = 0; i < count; i++) entryPoints[name]();
            Engine.StepFor(0.1);
            // Not every effect is made of particles; one without them has to show a running
            // Explosion instead.
            Assert.True(LivingParticles() > 0 || WorldObject.FindComponents<Explosion>().Exists(fire => !fire.IsOver));

            // With the 0.1 s above this stops 0.02 s before the end: for 8 s at 7.98. All nine
            // copies are still out but their particles are gone, so nothing visible is cut off.
            // The next 0.1 s leads to 8.08, when all have to be back.
            Engine.StepFor(seconds - 0.12);
            Assert.Equal((count, 0), (PoolManager.Inst.ActiveCount, LivingParticles()));
            Engine.StepFor(0.1);
            Assert.Equal(0, PoolManager.Inst.ActiveCount);
        }
    }

    [Fact]
    public void AnEffectThatTheModeLacksIsReportedOnce()
    {
        using var log = new LogCapture();
        Begin(GameMode.SURVIVAL);
        entryPoints["BoatExplosion"]();
        entryPoints["BoatExplosion"]();

        // An effect that cannot be found must not take a place in the pool either, and the second
        // call stays silent.
        Assert.Equal(0, PoolManager.Inst.ActiveCount);
        Assert.Single(log.Lines, line => line.Contains("BoatExplosion"));
    }

    [Fact]
    public void ALaserHitMovesWithItsTargetAndIsDestroyedWithIt()
    {
        using var log = new LogCapture();
        Begin(GameMode.NEXO_AirIntercept);
        var target = Target();
        ExplosionManager.LaserExplosion_Hit(target);
        // The hit is a child of the target, which is how it moves along and why it is destroyed
        // together with it.
        Assert.Equal(place, target.Child(0).Position);

        Engine.DestroyNow(target.WorldObject);
        // The effect would return to its pool after 1 s. Waiting 1.1 s passes that moment, when
        // the copy no longer exists, and the log must still be free of errors.
        Engine.StepFor(1.1);
        log.AssertNoErrors();
    }

    static void Begin(GameMode mode)
    {
        // The mode comes first, because it decides which effects the manager has to offer.
        BattleContext.GameMode = mode;
        new WorldObject("Explosions").AddComponent<ExplosionManager>();
    }

    static Transform Target()
    {
        var target = new WorldObject("Target").Transform;
        target.Position = place;
        return target;
    }

    /// <summary>
    /// Counts particles and not systems, since a system stays in the scene after its last particle
    /// has died.
    /// </summary>
    static int LivingParticles() => WorldObject.FindComponents<ParticleSystem>().Sum(system => system.Particles.Length);
}
