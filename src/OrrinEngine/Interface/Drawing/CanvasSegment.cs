/*
 * Gathers a run of a mesh's indices with the material, texture and clip areas they share, and
 * draws it in one call. Begin empties the segment for reuse, Takes decides whether a further
 * graphic fits, and AddClip stores masks under the index that vertices carry. Draw hands the
 * result to the shader.
 */
namespace OrrinEngine;

/// <summary>A run of triangles that goes out in one draw.</summary>
sealed class CanvasSegment
{
    static readonly PropertyId atlasName = "_Atlas";
    static readonly PropertyId textureName = "_MainTex";
    static readonly PropertyId clipsName = "_Clips";
    static readonly PropertyId toClipName = "_ToClip";

    readonly Vector4[] clips = new Vector4[InterfaceShader.MostClips * ClipArea.Size];
    readonly ShaderValues values = new();
    int clipCount;
    bool hasMaskPicture;

    public int FirstIndex { get; private set; }

    public int IndexCount { get; set; }

    public Material? Material { get; private set; }

    public Texture? Texture { get; private set; }

    public void Begin(int firstIndex, Material? material, Texture? texture)
    {
        FirstIndex = firstIndex;
        IndexCount = 0;
        Material = material;
        Texture = texture;
        (clipCount, hasMaskPicture) = (0, false);
        // Clip 0 is the area that spans the whole canvas, which leaves room for 19 others.
        AddClip(ClipArea.Everywhere);
    }

    /// <summary>True if a graphic with this material and texture can join the batch.</summary>
    public bool Takes(Material? material, Texture? texture, bool needsClip)
    {
        if (material != Material || needsClip && clipCount == InterfaceShader.MostClips) return false;
        if (!texture.Exists() || texture == Texture) return true;
        // A draw has one own texture at most. A segment without one adopts the newcomer's below,
        // so a true answer can change the segment.
        if (Texture.Exists()) return false;
        Texture = texture;
        return true;
    }

    /// <summary>Adds a clip area and returns its index.</summary>
    public int AddClip(in ClipArea area)
    {
        area.WriteTo(clips.AsSpan(clipCount * ClipArea.Size, ClipArea.Size));
        hasMaskPicture |= area.Texels != default;
        return clipCount++;
    }

    public void Draw(in DrawContext context, Geometry mesh, Material standard, in Matrix4x4 toClip)
    {
        values.SetTexture(atlasName, InterfaceAtlas.Texture);
        if (Texture.Exists()) values.SetTexture(textureName, Texture);
        values.SetArray(clipsName, clips);
        values.SetMatrix(toClipName, toClip);
        // The keyword compiles out both the own texture and the mask's picture, so either of them
        // must keep it off.
        standard.SetKeyword("ATLAS_ONLY", !Texture.Exists() && !hasMaskPicture); // a renderer in software pays for branches not taken
        context.DrawRange(mesh, Material.OrNull() ?? standard, Matrix4x4.Identity, FirstIndex, IndexCount, values);
    }
}
