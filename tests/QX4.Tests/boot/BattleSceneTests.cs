/*
 * Starts battle scenes in a freshly reset engine and checks what they have prepared by the first
 * steps: filled pools, loaded sounds, and rewards kept apart from the player's saved data. State
 * is set before the scene loads, and the engine is then stepped so that startup code can run
 * before anything is read.
 */
using Zarn;
using Zarn.QX4;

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

        // Within one step the level has switched itself off and enabled the script that was
        // disabled above.
        Assert.Equal((false, true), (scene.Enabled, script.Enabled));
        IPoolManager[] pools =
        [
            GenericPoolManager<BulletMove>.Inst, GenericPoolManager<FakeBullet>.Inst, GenericPoolManager<MissileTrace>.Inst,
            GenericPoolManager<MissileChunk>.Inst, GenericPoolManager<ColorSmoke>.Inst, GenericPoolManager<Laser>.Inst,
            GenericPoolManager<RailGunProjectile>.Inst, GenericPoolManager<PlaneSmokeControl>.Inst, GenericPoolManager<DecoyOne>.Inst,
        ];
        // The numbers follow the order of the array above, so a pool added there needs its count
        // at the same position.
        Assert.Equal([128, 32, 24, 48, 2, 3, 1, 6, 40], pools.Select(pool => pool.AvailableCount));
        log.AssertNoErrors();
    }

    /// <summary>Without an asset update, nothing else loads the sound table.</summary>
    [Fact]
    public void AFlightThatIsOnlyWatchedHasItsSounds()
    {
        Engine.Reset();
        Scenes.Load("scene_Solo");
        Engine.StepFor(0.1);
        Assert.NotNull(UnitsAudioHelper.GetAudioPath("Missile_fire_1"));
    }

    [Fact]
    public void WhatTheTestPilotEarnsIsNotThePlayers()
    {
        Engine.Reset();
        SoloFlight.Mode = GameMode.SURVIVAL;
        Scenes.Load("scene_Solo");
        Engine.StepFor(0.1);
        LunoEnvManager.Inst.Env.Run("require('battle.Spoils').grant(3, 300)");
        // A missing preferences file passes as well, since then nothing was saved.
        Assert.DoesNotContain("PowerCrystals", LocalFiles.ReadText("preferences.json") ?? "");
    }
}
