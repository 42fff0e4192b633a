/*
 * Places a blue and a red flag at offsets from one eye point, so that both stay in view of the
 * camera that looks along z from there.
 */
using Gallery.Effects;
using Gallery.Flights;
using Zarn;

namespace Gallery.Battle;

/// <summary>The own flag near the camera, and the enemy's 2 km behind it.</summary>
public sealed class FlagsScene : EffectScene
{
    public override string Title => "Flags: one near, one 2 km away";

    public override void Build()
    {
        var eye = new Vector3(-3600, 640, -3800);
        CaptureTheFlagPictureScene.AddFlag(eye + new Vector3(-60, -20, 210), Camp.Blue);
        // About 2,023 from the eye, against some 219 for the blue flag.
        CaptureTheFlagPictureScene.AddFlag(eye + new Vector3(300, -40, 2000), Camp.Red);
        new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        var camera = AddCamera(eye, eye + Vector3.UnitZ);
        camera.Near = 0.5f;
        camera.FarthestNear = 10;
        camera.Far = 30_000;
    }
}
