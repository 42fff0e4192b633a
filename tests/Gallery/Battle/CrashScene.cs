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
        var landscape = new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        var shore = new Vector3(-3700, 0, -1000);
        while (landscape.SurfaceAt(shore.X, shore.Z) > 0) shore.Z -= 5;

        var camera = AddCamera(shore + new Vector3(-170, 45, -30), shore + new Vector3(0, 20, 0));
        (camera.Near, camera.FarthestNear, camera.Far) = (0.5f, 10, 30_000);
        new WorldObject("Explosions").AddComponent<ExplosionManager>().StartRoutine(Crash(shore));
    }

    static IEnumerator Crash(Vector3 shore)
    {
        while (true)
        {
            ExplosionManager.PlayerPlaneExplosion(shore + new Vector3(0, 4, 65), 1);
            ExplosionManager.PlayerPlaneExplosion(shore + new Vector3(0, 1, -65), 1);
            yield return new WaitSeconds(8.5f);
        }
    }
}
