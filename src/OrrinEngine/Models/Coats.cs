namespace OrrinEngine;

/// <summary>Applies paint schemes to models. A model can wear any coat that was made for it.</summary>
public static class Coats
{
    /// <summary>Paints a model and its low-detail versions. Glass and bare metal stay.</summary>
    public static void Wear(WorldObject model, Material coat)
    {
        var renderers = model.GetComponentsInChildren<MeshRenderer>(includeInactive: true);
        foreach (var renderer in renderers)
            for (var part = 0; part < renderer.SharedMaterials.Count; part++)
                if (IsCoat(renderer.SharedMaterials[part]))
                    renderer.SetMaterial(part, coat);
    }

    static bool IsCoat(Material? material) => material.Exists() && material.Shader == ModelShader.Shader && material.Texture.Exists();
}
