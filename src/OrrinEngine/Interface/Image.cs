namespace OrrinEngine;

/// <summary>Draws a sprite, or a plain rectangle without one.</summary>
public class Image : Graphic
{
    Sprite? sprite;
    Sprite? overrideSprite;
    ImageKind kind;
    FillMethod fillMethod = FillMethod.Radial360;
    int fillOrigin;
    float fillAmount = 1;
    float pixelsPerUnitMultiplier = 1;
    bool fillClockwise = true;
    bool fillCenter = true;
    bool preserveAspect;
    bool useSpriteMesh;

    [Stored]
    public Sprite? Sprite
    {
        get => sprite.OrNull();
        set => SetPicture(ref sprite, value);
    }

    /// <summary>Shown instead of the sprite until it is set to null.</summary>
    public Sprite? OverrideSprite
    {
        get => overrideSprite.OrNull() ?? Sprite;
        set => SetPicture(ref overrideSprite, value);
    }

    [Stored]
    public ImageKind Kind { get => kind; set => Set(ref kind, value); }

    /// <summary>The visible share of a filled image, from 0 to 1.</summary>
    [Stored]
    public float FillAmount { get => fillAmount; set => Set(ref fillAmount, Math.Clamp(value, 0, 1)); }

    [Stored]
    public FillMethod FillMethod { get => fillMethod; set => Set(ref fillMethod, value); }

    /// <summary>
    /// Where the filling begins. Horizontal and vertical: 0 left or bottom, 1 right or top. Half and full circle: 0 bottom, 1 right, 2 top, 3 left.
    /// Quarter circle: corners clockwise from the bottom left.
    /// </summary>
    [Stored]
    public int FillOrigin { get => fillOrigin; set => Set(ref fillOrigin, value); }

    [Stored]
    public bool FillClockwise { get => fillClockwise; set => Set(ref fillClockwise, value); }

    /// <summary>False leaves out the middle of a sliced or tiled image.</summary>
    [Stored]
    public bool FillCenter { get => fillCenter; set => Set(ref fillCenter, value); }

    [Stored]
    public bool PreserveAspect { get => preserveAspect; set => Set(ref preserveAspect, value); }

    /// <summary>Draws a simple image with the sprite's own triangles.</summary>
    [Stored]
    public bool UseSpriteMesh { get => useSpriteMesh; set => Set(ref useSpriteMesh, value); }

    /// <summary>Factor on the sprite's resolution; above 1, borders and tiles become smaller.</summary>
    [Stored]
    public float PixelsPerUnitMultiplier { get => pixelsPerUnitMultiplier; set => Set(ref pixelsPerUnitMultiplier, Math.Max(0.01f, value)); }

    /// <summary>Sprite pixels per interface unit.</summary>
    public float PixelsPerUnit
    {
        get
        {
            var shown = OverrideSprite;
            return (shown.Exists() ? shown.PixelsPerUnit / Canvas.ReferencePixelsPerUnit : 1) * pixelsPerUnitMultiplier;
        }
    }

    public override Texture? MainTexture => OverrideSprite.OrNull() is { } shown ? shown.Texture : null;

    public override float MinWidth => 0;

    public override float MinHeight => 0;

    public override float PreferredWidth => GetNativeSize(kind is ImageKind.Sliced or ImageKind.Tiled).X;

    public override float PreferredHeight => GetNativeSize(kind is ImageKind.Sliced or ImageKind.Tiled).Y;

    internal override bool HasSharpEdges => !OverrideSprite.Exists() || kind is ImageKind.Sliced or ImageKind.Tiled;

    public override void SetNativeSize()
    {
        if (!OverrideSprite.Exists()) return;
        RectTransform.AnchorMax = RectTransform.AnchorMin;
        RectTransform.SizeDelta = GetNativeSize(bordersOnly: false);
    }

    /// <summary>
    /// The rectangle that a simple or filled image covers, without the sprite's transparent padding, and optionally with the sprite's aspect ratio.
    /// </summary>
    protected Rect GetDrawingRect(bool preserveAspect)
    {
        var rect = GetPixelAdjustedRect();
        if (OverrideSprite.OrNull() is not { } shown) return rect;
        if (preserveAspect) rect = FitAspect(rect, shown.Size, RectTransform.Pivot);
        var padding = shown.Padding / new Vector4(shown.Size, shown.Size.X, shown.Size.Y);
        var min = rect.Min + new Vector2(padding.X, padding.Y) * rect.Size;
        var max = rect.Max - new Vector2(padding.Z, padding.W) * rect.Size;
        return new Rect(min, max - min);
    }

    /// <summary>The largest rectangle with the given aspect ratio that fits, aligned to the pivot.</summary>
    protected static Rect FitAspect(Rect rect, Vector2 size, Vector2 pivot)
    {
        if (size.X <= 0 || size.Y <= 0 || rect.Height <= 0) return rect;
        var aspect = size.X / size.Y;
        var fitted = aspect > rect.Width / rect.Height
            ? new Vector2(rect.Width, rect.Width / aspect)
            : new Vector2(rect.Height * aspect, rect.Height);
        return new Rect(rect.Min + (rect.Size - fitted) * pivot, fitted);
    }

    /// <summary>The left, bottom, right and top border in units. Opposite borders shrink if there isn't room for both.</summary>
    protected Vector4 GetAdjustedBorders(Rect rect)
    {
        if (OverrideSprite.OrNull() is not { } shown) return default;
        var border = shown.Border / PixelsPerUnit;
        var wide = border.X + border.Z;
        var high = border.Y + border.W;
        if (wide > rect.Width) (border.X, border.Z) = (border.X * rect.Width / wide, border.Z * rect.Width / wide);
        if (high > rect.Height) (border.Y, border.W) = (border.Y * rect.Height / high, border.W * rect.Height / high);
        return border;
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        Color32 tint = Color;
        if (OverrideSprite.OrNull() is not { } shown)
        {
            if (kind == ImageKind.Filled)
                ImageMesh.AddFilled(mesh, GetPixelAdjustedRect(), default, tint, fillMethod, fillOrigin, fillAmount, fillClockwise);
            else
                base.BuildMesh(mesh);

            return;
        }

        switch (kind)
        {
            case ImageKind.Simple when useSpriteMesh:
                ImageMesh.AddSpriteMesh(mesh, GetDrawingRect(preserveAspect), shown, tint);
                break;
            case ImageKind.Sliced when shown.Border != Vector4.Zero:
                var whole = GetPixelAdjustedRect();
                ImageMesh.AddSliced(mesh, whole, GetAdjustedBorders(whole), shown, tint, fillCenter);
                break;
            case ImageKind.Tiled:
                var area = GetPixelAdjustedRect();
                ImageMesh.AddTiled(mesh, area, GetAdjustedBorders(area), shown, PixelsPerUnit, tint, fillCenter);
                break;
            case ImageKind.Filled:
                ImageMesh.AddFilled(mesh, GetDrawingRect(preserveAspect), shown.OuterUv, tint, fillMethod, fillOrigin, fillAmount, fillClockwise);
                break;
            default:
                var rect = GetDrawingRect(preserveAspect && kind == ImageKind.Simple);
                var uv = shown.OuterUv;
                mesh.AddQuad(rect.Min, rect.Max, tint, new Vector2(uv.X, uv.Y), new Vector2(uv.Z, uv.W));
                break;
        }
    }

    Vector2 GetNativeSize(bool bordersOnly)
    {
        if (OverrideSprite.OrNull() is not { } shown) return default;
        var size = bordersOnly ? new Vector2(shown.Border.X + shown.Border.Z, shown.Border.Y + shown.Border.W) : shown.Size;
        return size / PixelsPerUnit;
    }

    void SetPicture(ref Sprite? field, Sprite? value)
    {
        if (field == value) return;
        field = value;
        MarkAllDirty();
    }

    /// <summary>Changes a setting and requests a mesh rebuild if the value is new.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkVerticesDirty();
    }
}
