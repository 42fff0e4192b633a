/*
 * Shows an arriving plane and a chase camera over the additively loaded battle scene. Build adds
 * the plane, and the AddLandscape override runs Load as a routine on the camera's FreeFlight
 * component, which must therefore exist.
 */
using System.Collections;
using Gallery.Effects;
using Zarn;

namespace Gallery.Landscape;

/// <summary>The island's battle scene in bad weather.</summary>
public sealed class StormScene : EffectScene
{
    public override string Title => "A storm over the island";

    public override float SecondsToPicture => 3;

    public override void Build()
    {
        var plane = AddArriving("Cinder", new Vector3(-2600, 420, -3100), new Vector3(0, 62, 14), vapour: 0.5f);
        AddChase(plane, new Vector3(-8, 6, -22), new Vector3(3, 0, 20));
    }

    protected override void AddLandscape(Camera camera) => camera.GetComponent<FreeFlight>()!.StartRoutine(Load());

    static IEnumerator Load()
    {
        BattleContext.TerrainName = TerrainName.HD;
        yield return Scenes.Load("scene_HD", SceneMode.Additive);
        // The yield lets the load finish first, so the search for the effect loader also covers
        // what scene_HD brought along.
        WorldObject.FindComponent<SceneEffectLoader>()!.ReplaceEffect();
    }
}
