/*
 * Makes a plane cheaper to draw by merging its parts and swapping in simpler models at a distance.
 * Simplify runs Combine first, and in the hangar SetLod then builds the levels from the merged
 * body and the parts that stayed separate. The models added for this are kept in simplerModels, so
 * that the next SetLod can replace them.
 */
namespace Zarn;

// cheaper forms of the model, for where many planes stand
public partial class PlaneMaterialLoader
{
    // Shares of the picture's height down to which each level of detail shows.
    public static float Lod0ScreenRelativeTransitionHeight;
    public static float Lod1ScreenRelativeTransitionHeight;
    public static float Lod2ScreenRelativeTransitionHeight;

    /// <summary>Adds levels of detail to combined planes in the hangar.</summary>
    public static bool AddLod;

    // Names of the simpler models; empty where there is none.
    [Stored] public string Lod1Path = "";
    [Stored] public string Lod2Path = "";

    readonly List<WorldObject> simplerModels = [];

    /// <summary>Combines the body's parts into one mesh, once. Parts with badges stay separate.</summary>
    public void Combine(Material material, bool includeDB)
    {
        // A renderer on this object shows that the parts are merged already, so only its material
        // changes.
        if (GetComponent<MeshRenderer>().OrNull() is { } combined)
        {
            combined.SharedMaterial = material;
            return;
        }

        var pieces = new List<(Mesh, Matrix4x4)>();
        foreach (var part in Renderers)
        {
            // ContainDecalMesh also paints the part, so the order of the tests matters: missing or
            // disabled parts are neither painted, merged nor switched off.
            if (!part.Exists() || !part.Enabled || ContainDecalMesh(part, material)) continue;
            // The matrix takes the part's vertices through world space into this object's space. A
            // DBRenderer that is not included is left out of the mesh but still switched off
            // below.
            if (part.Mesh.Exists() && (includeDB || part != DBRenderer.OrNull())) pieces.Add((part.Mesh, part.Transform.LocalToWorld * Transform.WorldToLocal));
            part.WorldObject.SetActive(false);
        }

        var body = WorldObject.AddComponent<MeshRenderer>();
        (body.Mesh, body.SharedMaterial) = (Mesh.Combine(pieces), material);
        Plane.GetComponent<FarModel>().OrNull()?.AddNear(body);
    }

    /// <summary>True if a part is a badge or carries one. Other parts are painted with the material.</summary>
    public static bool ContainDecalMesh(Renderer renderer, Material material)
    {
        // A badge returns before the painting, so it keeps its own material.
        if (renderer.Name.Contains(BadgePrefix, StringComparison.Ordinal)) return true;
        renderer.SharedMaterial = material;
        var carriesBadge = false;
        // Only direct children are looked at. The loop goes on after finding a badge, because the
        // remaining children still need the paint.
        for (var i = 0; i < renderer.Transform.ChildCount; i++)
        {
            var child = renderer.Transform.Child(i);
            if (child.Name.Contains(BadgePrefix, StringComparison.Ordinal))
                carriesBadge = true;
            else if (child.GetComponent<MeshRenderer>().OrNull() is { } painted)
                painted.SharedMaterial = material;
        }

        return carriesBadge;
    }

    /// <summary>Adds the low-detail models as levels of detail, and replaces existing ones.</summary>
    public void SetLod(Material material)
    {
        Plane.GetComponent<FarModel>().OrNull()?.Remove();
        // Destroyed at once, since the search for the finest level's renderers below would
        // otherwise pick up the old models.
        foreach (var model in simplerModels) Engine.DestroyNow(model);
        simplerModels.Clear();

        // Levels must be added from fine to coarse, with falling heights. Without a first simpler
        // model, the finest level takes over its range and by default shows down to 0.05 instead
        // of 0.3.
        List<LodLevel> lods = [new() { Height = Lod0ScreenRelativeTransitionHeight, Renderers = [.. WorldObject.GetComponentsInChildren<MeshRenderer>()] }];
        if (Lod1Path != "" && Loader.PlaneLod1Loader(Lod1Path).OrNull() is { } first)
            lods.Add(AddLevel(first, Lod1ScreenRelativeTransitionHeight, part => PaintOf(part, material)));
        else
            lods[0].Height = Lod1ScreenRelativeTransitionHeight;

        if (Lod2Path != "" && Loader.PlaneLod2Loader(Lod2Path).OrNull() is { } second)
            lods.Add(AddLevel(second, Lod2ScreenRelativeTransitionHeight, _ => material));

        var group = WorldObject.GetOrAddComponent<LodGroup>();
        group.Levels = lods;
        group.FitSize();
    }

    /// <summary>
    /// Chooses by the end of the part's name: with a coat named "Red", a part ending in "Glass"
    /// asks for "Red_Glass", and one ending in neither word gets the coat itself.
    /// </summary>
    static Material? PaintOf(string part, Material coat) =>
        part.EndsWith("Cabin", StringComparison.Ordinal) ? Loader.CabinMaterialLoader("Cabin")
        : part.EndsWith("Glass", StringComparison.Ordinal) ? Loader.GlassMaterialLoader(coat.Name + "_Glass", Scenes.Active.Name == "Level2")
        : coat;

    void Simplify(Material coat, bool inHangar)
    {
        // In the hangar the DBRenderer stays out of the merged mesh.
        Combine(coat, includeDB: !inHangar);
        if (!inHangar) return;
        SetAIRenderer(false);
        if (AddLod) SetLod(coat);
    }

    LodLevel AddLevel(WorldObject template, float height, Func<string, Material?> paintOf)
    {
        var model = AppearanceControl.Equip(template, Transform);
        model.Transform.LocalScale = Vector3.One;
        // Remembered so that a later SetLod can remove it.
        simplerModels.Add(model);
        var parts = model.GetComponentsInChildren<MeshRenderer>();
        foreach (var part in parts) part.SharedMaterial = paintOf(part.Name);
        return new LodLevel { Height = height, Renderers = [.. parts] };
    }

    static PlaneMaterialLoader() => Reset();

    [ResetState]
    static void Reset()
    {
        Lod0ScreenRelativeTransitionHeight = 0.3f;
        Lod1ScreenRelativeTransitionHeight = 0.05f;
        Lod2ScreenRelativeTransitionHeight = 0;
        AddLod = true;
    }
}
