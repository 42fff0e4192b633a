/*
 * Spawns an explosion prefab at a point, scales it equally on each axis, plays its sound there and
 * removes it after a fixed time; without the prefab there is no sound either.
 */
namespace Zarn;

/// <summary>Lets things burst.</summary>
public static class ExplosionManager
{
    const float Seconds = 8;

    public static void PlayerPlaneExplosion(Vector3 position, float scale)
    {
        var template = Loader.PrefabLoader("effect_PlaneExplosion");
        if (!template.Exists()) return;
        var explosion = Engine.Instantiate(template, position, Quaternion.Identity);
        explosion.Transform.LocalScale = new Vector3(scale);
        Engine.Destroy(explosion, Seconds);
        UnitsAudioHelper.PlayClip("PlayerPlane_exp", position);
    }
}
