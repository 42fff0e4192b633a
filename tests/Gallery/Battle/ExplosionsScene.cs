/*
 * Sets off the game's explosion effects around one shore position, again and again. Build chooses
 * the game mode, adds the manager, fills the pools that this mode lacks and starts two routines on
 * it. Explode fires the large effects together every 8.5 seconds, while Strafe sends cannon hits
 * along three lines ten times a second.
 */
using System.Collections;
using Gallery.Effects;
using Zarn;
using Zarn.QX4;

namespace Gallery.Battle;

/// <summary>Every pooled effect at a shore: land on the left, sea on the right, and what explodes in the air above them.</summary>
public sealed class ExplosionsScene : EffectScene
{
    /// <summary>
    /// Effects that Explode uses but that the chosen mode does not bring, so Build registers them
    /// by name.
    /// </summary>
    static readonly string[] ofOtherModes = ["LaserExplosion_Hit", "Explosion_railGunHit"];

    public override string Title => "Hits and explosions in the air, on land and at sea";

    public override float SecondsToPicture => 0.55f;

    public override float Tolerance => 0.005f; // flames flicker

    public override void Build()
    {
        var shore = AddShore(camera: new Vector3(-330, 70, -20), view: new Vector3(0, 60, 0));
        // Has to be set before the manager is added.
        BattleContext.GameMode = GameMode.LABS_NAVAL_BATTLE; // decides which explosions there are
        var manager = new WorldObject("Explosions").AddComponent<ExplosionManager>();
        foreach (var name in ofOtherModes) PoolManager.Inst.Init(name, Loader.ExplosionLoader(name)!);
        manager.StartRoutine(Explode(shore));
        manager.StartRoutine(Strafe(shore));
    }

    static IEnumerator Explode(Vector3 shore)
    {
        // Made once outside the loop, as the laser hit takes a transform and not a position.
        var laserTarget = new WorldObject("Laser target").Transform;
        laserTarget.Position = shore + new Vector3(-100, 35, -20);
        while (true)
        {
            ExplosionManager.LaserExplosion_Hit(laserTarget);
            ExplosionManager.MissileExplosion_HitOther(shore + new Vector3(900, 260, 700), "", "Explosion_railGunHit", new Vector3(10), 7);
            ExplosionManager.OtherPlaneExplosion(shore + new Vector3(0, 160, 0));
            ExplosionManager.MissileExplosion_HitPlayer(shore + new Vector3(0, 160, 170));
            // The height given here does not matter, because OnSurface replaces it with that of
            // the ground.
            ExplosionManager.MissileExplosion_HitTerrain(OnSurface(shore + new Vector3(0, 0, 90)));
            ExplosionManager.GroundUnitExplosion(OnSurface(shore + new Vector3(40, 0, 240)));
            ExplosionManager.MissileExplosion_HitWater(shore + new Vector3(-40, 0, -70));
            ExplosionManager.BoatExplosion(shore + new Vector3(250, 0, -380), Quaternion.Identity);
            yield return new WaitSeconds(8.5f);
        }
    }

    static IEnumerator Strafe(Vector3 shore)
    {
        for (var shot = 0; ; shot++)
        {
            // Steps through 0, 9, 18 up to 63 and starts again, so shot 10 lands at 18. A line of
            // eight hits takes 0.8 seconds.
            var along = shot % 8 * 9;
            ExplosionManager.CannonExplosion_HitOther(shore + new Vector3(0, 160, -130 - along), Quaternion.Identity);
            ExplosionManager.CannonExplosion_HitWater(shore + new Vector3(-130, 1, -70 - along));
            ExplosionManager.CannonExplosion_HitTerrain(OnSurface(shore + new Vector3(-110, 0, 70 + along)));
            yield return new WaitSeconds(0.1f);
        }
    }

    /// <summary>
    /// Keeps x and z and takes the height from the current landscape, which must exist by then.
    /// </summary>
    static Vector3 OnSurface(Vector3 place) => place with { Y = OrrinEngine.Landscape.Current!.SurfaceAt(place.X, place.Z) };
}
