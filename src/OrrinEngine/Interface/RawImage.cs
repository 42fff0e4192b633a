namespace OrrinEngine;

/// <summary>Draws any texture, such as a camera's render texture.</summary>
public class RawImage : Graphic
{
    Texture? texture;
    Rect uvRect = new(0, 0, 1, 1);

    [Stored]
    public Texture? Texture
    {
        get => texture.OrNull();
        set
        {
            if (texture == value) return;
            texture = value;
            MarkVerticesDirty();
            MarkMaterialDirty();
        }
    }

    /// <summary>The part of the texture that fills the rectangle, from (0, 0) to (1, 1).</summary>
    [Stored]
    public Rect UvRect
    {
        get => uvRect;
        set
        {
            if (uvRect == value) return;
            uvRect = value;
            MarkVerticesDirty();
        }
    }

    public override Texture? MainTexture => Texture;

    public override void SetNativeSize()
    {
        if (!texture.Exists()) return;
        RectTransform.AnchorMax = RectTransform.AnchorMin;
        RectTransform.SizeDelta = texture.Size * uvRect.Size;
    }

    /// <summary>Scripts know a destroyed page for a while, and would keep its textures on the GPU.</summary>
    protected override void OnGone()
    {
        texture = null;
        Place.Find(null, shrinking: 1); // it refers to the texture, too
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var rect = GetPixelAdjustedRect();
        mesh.AddQuad(rect.Min, rect.Max, Color, uvRect.Min, uvRect.Max);
    }
}
