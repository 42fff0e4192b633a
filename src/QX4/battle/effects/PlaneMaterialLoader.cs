/*
 * Changes a plane's look by swapping materials: Load hands the coat to the parent object, so it
 * reaches beyond this one, while LoadGlass only touches renderers found from this object.
 */
namespace Zarn;

/// <summary>Paints a plane's model.</summary>
public class PlaneMaterialLoader : SceneBehaviour
{
    public List<MeshRenderer> BadgeRenderers { get; } = [];

    public void Load(string matName, string? badgeJson, bool highQualityTexture, bool inHangar, bool showPilot, bool combineMesh)
    {
        var coat = Loader.PlaneMaterialLoader(matName, highQualityTexture: false);
        // Needs a parent once a coat is found; without a coat nothing is repainted.
        if (coat.Exists()) Coats.Wear(Transform.Parent!.WorldObject, coat); // the landing gear and the model for far away too
    }

    public void LoadGlass(string matName, bool inHangar)
    {
        var glass = Loader.GlassMaterialLoader(matName, inHangar);
        foreach (var part in WorldObject.GetComponentsInChildren<MeshRenderer>())
            if (part.Name.EndsWith("_Glass", StringComparison.Ordinal))
                part.SharedMaterial = glass;
    }

    public void LoadBadge(string? badgeJson) { }

    public void SetAIRenderer(bool watching) { }
}
