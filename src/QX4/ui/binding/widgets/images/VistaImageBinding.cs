namespace UIBinding;

/// <summary>Shows the sprite that the model names.</summary>
public partial class VistaImageBinding : StringBinding
{
    /// <summary>Used with <see cref="UseCustomSize"/>, in units.</summary>
    [Stored] public Vector2 CustomSize = new(100, 100);

    [Stored] public Image? Image;

    /// <summary>Gives simple images the sprite's own size.</summary>
    [Stored] public bool MakePixelPerfect = true;

    /// <summary>Of either size.</summary>
    [Stored] public Vector2 Scale = Vector2.One;

    [Stored] public bool UseCustomSize;

    /// <summary>Keeps the sprite's proportions in a custom size.</summary>
    [Stored] public bool FixedLength;

    /// <summary>The side that keeps its custom length then.</summary>
    [Stored] public FixedAxis FixedAxis;

    string finalSpritePath = "";

    /// <summary>Whether <see cref="FixedLength"/> applies when a new sprite is shown.</summary>
    private protected virtual bool KeepsProportions => FixedLength;

    public static void SetNativeSize(Image image, Vector2 scale)
    {
        if (!image.Sprite.Exists()) return;
        image.SetNativeSize();
        image.RectTransform.SizeDelta *= scale;
    }

    public void UpdateScale(float scale)
    {
        Scale = new Vector2(scale);
        if (Image.Exists()) Resize(Image, FixedLength);
    }

    protected override void FindWidgets() => FindWidget(ref Image);

    protected override void ApplyNewValue(string? nv)
    {
        if (UseAsyncSpriteLoader) ApplyValueAsync(nv ?? "");
        else if (!string.IsNullOrEmpty(nv) && Image.Exists()) Load<VistaImageBinding>(nv, PageName, Show);
    }

    /// <summary>Hides the image until its new sprite is there.</summary>
    protected void ApplyValueAsync(string nv)
    {
        if (Image.Exists()) Image.Enabled = false;
        if (nv == "") return; // a load that is under way still lands
        finalSpritePath = nv;
        Load<VistaImageBinding>(nv, PageName, SetSprite);
    }

    protected void Show(Sprite? sprite)
    {
        if (!Image.Exists() || !sprite.Exists()) return;
        Image.Sprite = sprite;
        Resize(Image, KeepsProportions);
    }

    /// <summary>Another sprite may have been asked for meanwhile.</summary>
    void SetSprite(Sprite sprite)
    {
        if (!this.Exists() || sprite.Name != finalSpritePath) return;
        if (Image.Exists()) Image.Enabled = true;
        else Log.Error($"{WorldObject.Name} -> Image is null", WorldObject);
        Show(sprite);
    }

    void Resize(Image image, bool keepsProportions)
    {
        if (MakePixelPerfect)
        {
            if (image.Kind == ImageKind.Simple) SetNativeSize(image, Scale);
            return;
        }

        if (!UseCustomSize) return;
        var size = CustomSize * Scale;
        if (keepsProportions && image.Sprite.OrNull() is { } sprite)
        {
            var aspect = sprite.Size.X / sprite.Size.Y;
            size = FixedAxis == FixedAxis.Horizontal ? size with { Y = size.X / aspect } : size with { X = size.Y * aspect };
        }

        image.RectTransform.SizeDelta = size;
    }
}
