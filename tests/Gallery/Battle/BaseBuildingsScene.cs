/*
 * Sets up three kinds of building twice, a blue row in front and a red row behind. For each one
 * Build adds the plain model and, at the same place, the game's unit prefab, whose cover
 * controller takes the camp.
 */
using Gallery.Effects;
using Zarn;
using Zarn.QX4;

namespace Gallery.Battle;

/// <summary>The buildings of a base, with their bands in the colours of friend and foe.</summary>
public sealed class BaseBuildingsScene : EffectScene
{
    static readonly (string Name, float X)[] buildings = [("Building_Tower", -60), ("Building_Radar", 0), ("Building_Chimney", 70)];

    public override string Title => "Buildings of both sides";

    public override void Build()
    {
        var camera = AddCamera(new Vector3(0, 45, -135), new Vector3(8, 40, 0));
        (camera.Far, camera.FarthestNear) = (30000, 5);
        Lighting.SunDirection = Vector3.Normalize(new Vector3(-0.6f, 0.5f, -0.7f));
        AddMesh(Meshes.Plane(20000), new Material(Shader.Standard) { Color = new Color(0.5f, 0.52f, 0.42f) }, Vector3.Zero);
        foreach (var (name, x) in buildings)
            foreach (var (camp, z) in new[] { (Camp.Blue, 0f), (Camp.Red, 60f) })
            {
                // The red row stands 60 further back and 30 to the right, so the blue tower is at
                // x -60 and the red one at -30.
                var place = new Vector3(x + z * 0.5f, 0, z);
                var house = Add("model_" + name);
                house.Transform.Position = place;
                // Hides the model's own cover, leaving the one that SetCamp controls.
                house.Transform.Find("Cover")!.WorldObject.SetActive(false);
                var unit = Engine.Instantiate(Loader.GameEctPrefabLoader(name)!, place, Quaternion.Identity);
                unit.GetComponent<BuildingCoverController>()!.SetCamp(camp);
            }
    }
}
