namespace OrrinEngine;

/// <summary>Where an interface part is within its canvas and its picture within the atlas, kept until either changes.</summary>
sealed class GraphicPlace
{
    int version = -1;
    int treeVersion = -1;

    /// <summary>Transforms the graphic's local space to the canvas, relative to the canvas's centre.</summary>
    public Matrix4x4 ToCanvas { get; private set; }

    /// <summary>True if the graphic is neither rotated nor scaled.</summary>
    public bool IsPlain { get; private set; }

    /// <summary>Resolution factor for glyphs. Rotated text needs more pixels to stay smooth.</summary>
    public float Sharpness { get; private set; } = 1;

    /// <summary>The text's horizontal offset from a whole pixel, in quarters of a pixel.</summary>
    public float Shift { get; set; }

    public bool IsTextureStale { get; set; } = true;

    public bool IsMeshNew { get; set; }

    /// <summary>The graphic's texture, if it isn't in the atlas.</summary>
    public Texture? OwnTexture { get; private set; }

    /// <summary>Factor from texture coordinates to texels.</summary>
    public Vector2 UvScale { get; private set; }

    public Vector2 UvStart { get; private set; }

    /// <summary>Updates the transform. Returns true if the graphic has moved within the canvas.</summary>
    public bool Follow(Transform part, Transform canvas)
    {
        if (version == part.Version && treeVersion == RectTransform.TreeVersion) return false;
        _ = part.LocalToWorld; // from now on every move raises the version
        (version, treeVersion) = (part.Version, RectTransform.TreeVersion);
        var old = ToCanvas;
        ToCanvas = part.MatrixTo(canvas);
        if (old == ToCanvas) return false;
        var m = ToCanvas;
        IsPlain = m is { M11: 1, M12: 0, M13: 0, M21: 0, M22: 1, M23: 0 };
        var scale = MathF.Sqrt(m.M11 * m.M11 + m.M12 * m.M12 + m.M13 * m.M13);
        Sharpness = IsPlain || scale < 0.01f ? 1 : Math.Clamp(MathF.Pow(2, MathF.Round(MathF.Log2(scale * 1.7f))), 0.25f, 4);
        return true;
    }

    /// <summary>Looks up a texture's place in the atlas.</summary>
    /// <param name="shrinking">Texels for each pixel on the screen.</param>
    public void Find(Texture? texture, float shrinking)
    {
        OwnTexture = null;
        if (texture == InterfaceAtlas.Texture)
        {
            (UvStart, UvScale) = (default, InterfaceAtlas.Span);
            return;
        }

        if (!texture.Exists())
        {
            (UvStart, UvScale) = (InterfaceAtlas.White, default);
            return;
        }

        var halvings = shrinking < 2 ? 0 : Math.Min(6, (int)MathF.Log2(shrinking));
        if (InterfaceAtlas.TryGet(texture, halvings, out var place))
        {
            (UvStart, UvScale) = (place.Min, place.Size);
            return;
        }

        OwnTexture = texture;
        (UvStart, UvScale) = (default, Vector2.One);
    }
}
