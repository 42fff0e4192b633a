/*
 * Converts a file's glTF materials on first request and caches both them and their pictures by
 * source object, so that parts sharing a source share the result.
 */
using SharpGLTF.Schema2;

namespace OrrinEngine;

/// <summary>The materials of one model file.</summary>
sealed class ModelMaterials
{
    readonly Dictionary<SharpGLTF.Schema2.Material, Material> known = [];
    readonly Dictionary<SharpGLTF.Schema2.Image, Texture2D> textures = [];

    public static bool IsInvisible(SharpGLTF.Schema2.Material? source) => Opacity(source) == 0;

    public Material? Of(SharpGLTF.Schema2.Material? source)
    {
        if (source is null) return null;
        if (known.TryGetValue(source, out var material)) return material;

        // Blended materials become glass, and their picture is not read.
        material = source.Alpha == AlphaMode.BLEND ? ModelShader.MakeGlass() : ModelShader.MakeCoat(TextureOf(source));
        material.Name = source.Name ?? "";
        return known[source] = material;
    }

    /// <summary>
    /// Alpha of the base colour; 1 if the material or the channel is missing, which thus counts as
    /// visible.
    /// </summary>
    static float Opacity(SharpGLTF.Schema2.Material? source) => source?.FindChannel("BaseColor")?.Color.W ?? 1;

    Texture2D? TextureOf(SharpGLTF.Schema2.Material source)
    {
        if (source.FindChannel("BaseColor")?.Texture?.PrimaryImage is not { } image) return null;
        if (!textures.TryGetValue(image, out var texture))
            textures[image] = texture = ModelShader.ReadCoat(image.Content.Content.ToArray(), image.Name ?? "");

        return texture;
    }
}
