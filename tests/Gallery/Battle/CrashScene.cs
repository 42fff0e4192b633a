/*
 * Repeats a pair of plane explosions at a shore. Build gets the shore's position from AddShore,
 * and the routine, run by the explosion manager, places both explosions relative to it.
 */
using System.Collections;
using Gallery.Effects;
using Zarn;

namespace Gallery.Battle;

/// <summary>Two planes go down beside each other, one on the beach and one in the sea.</summary>
public sealed class CrashScene : EffectScene
{
    public override string Title => "Crashes on land and at sea";

    public override float SecondsToPicture => 1.2f;

    public override void Build()
    {
        var shore = AddShore(camera: new Vector3(-170, 45, -30), view: new Vector3(0, 20, 0));
        new WorldObject("Explosions").AddComponent<ExplosionManager>().StartRoutine(Crash(shore));
    }

    static IEnumerator Crash(Vector3 shore)
    {
        while (true)
        {
            // Positive z is the land side and negative z the sea.
            ExplosionManager.PlayerPlaneExplosion(shore + new Vector3(0, 4, 65), 1);
            ExplosionManager.PlayerPlaneExplosion(shore + new Vector3(0, 1, -65), 1);
            // The picture at 1.2 seconds falls into the first round.
            yield return new WaitSeconds(8.5f);
        }
    }
}
