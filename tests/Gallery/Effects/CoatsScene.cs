/*
 * Parks the fighters in a grid below a camera that looks almost straight down, one column for each
 * plane and one row for each coat. Nothing flies here, so the planes come from Add, without
 * flames, trails or missiles.
 */
namespace Gallery.Effects;

/// <summary>Every fighter in every coat, seen from above.</summary>
public sealed class CoatsScene : EffectScene
{
    /// <summary>
    /// Names and coats become asset keys, as in "plane_material_sd_Cinder_Ember"; Build reads three
    /// coats of each plane.
    /// </summary>
    static readonly (string Name, string[] Coats)[] planes =
    [
        ("Cinder", ["Ember", "Frost", "Parade"]), ("Monolith", ["Harbour", "Iron", "Canyon"]), ("Glaive", ["Dune", "Lagoon", "Regent"]),
        ("Scythe", ["Night", "Adder", "Ivory"]), ("Boulder", ["Moor", "Shark", "Ochre"]), ("Umbra", ["Void", "Pearl", "Signal"]),
    ];

    public override string Title => "All coats";

    public override void Build()
    {
        var camera = AddCamera(new Vector3(0, 1108, -48), new Vector3(0, 1000, -3.5f));
        (camera.Far, camera.FieldOfView) = (30000, 33);
        for (var i = 0; i < planes.Length; i++)
            for (var k = 0; k < 3; k++)
            {
                var (name, coats) = planes[i];
                var plane = Add("plane_prefab_" + name);
                // Columns run from x = -46.25 to 46.25 around the middle; rows lie at z = 23, 0
                // and -23, the first coat farthest up.
                plane.Transform.Position = new Vector3((i - 2.5f) * 18.5f, 1000, (1 - k) * 23);
                plane.Transform.Find("LZ")!.WorldObject.SetActive(false);
                Coats.Wear(plane, Assets.Load<Material>($"plane_material_sd_{name}_{coats[k]}").Asset!);
            }
    }
}
