/*
 * Flies five planes past a fixed camera, each releasing the smoke whose index is its place in the
 * row. The smoke pool is set up before the first plane asks for smoke.
 */
using Gallery.Effects;
using Zarn;
using Zarn.QX4;

namespace Gallery.Battle;

/// <summary>Player's planes side by side, each with a colour of smoke.</summary>
public sealed class ColorSmokeScene : EffectScene
{
    public override string Title => "Coloured smoke";

    public override float SecondsToPicture => 6;

    public override void Build()
    {
        new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        LunoEnvManager.Inst.Env.Run("require('core.CfgDataCollection')");
        Singleton<GenericPoolManager<ColorSmoke>>.Inst.Init(Loader.ColorSmokeLoader()!, 5);
        for (var color = 0; color < 5; color++)
        {
            var plane = FightersScene.BuildPlane(202, new Vector3(-6600 + color * 18, 420, -2200));
            // Turns off the plane's own camera, so that the picture comes from the one added
            // below.
            plane.MainCamera.Enabled = false;
            plane.PlayerPlaneAction!.DoReleaseColorSmoke(color);
        }

        // Looks at x -6564, where the middle plane flies: -6600 + 2 * 18.
        var camera = AddCamera(new Vector3(-6510, 450, -900), new Vector3(-6564, 420, -1010)); // where they come by
        (camera.Far, camera.FarthestNear) = (30000, 10);
    }
}
