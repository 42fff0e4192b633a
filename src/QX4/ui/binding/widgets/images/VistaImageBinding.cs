namespace UIBinding;

/// <summary>Shows a sprite by name.</summary>
public partial class VistaImageBinding : StringBinding
{
    /// <summary>The size in units, if <see cref="UseCustomSize"/> is set.</summary>
    [Stored] public Vector2 CustomSize = new(100, 100);

    [Stored] public Image? Image;

    /// <summary>Resizes simple images to the sprite.</summary>
    [Stored] public bool MakePixelPerfect = true;

    /// <summary>Factor on the size.</summary>
    [Stored] public Vector2 Scale = Vector2.One;

    [Stored] public bool UseCustomSize;

    /// <summary>Keeps the sprite's aspect ratio with a custom size.</summary>
    [Stored] public bool FixedLength;

    /// <summary>The axis that keeps the custom size in that case.</summary>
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

    /// <summary>Loads and shows a sprite. The image is hidden until it is ready.</summary>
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

    /// <summary>Shows a loaded sprite, unless another one has been requested meanwhile.</summary>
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
