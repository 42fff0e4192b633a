namespace UIBinding;

/// <summary>Shows a texture by name.</summary>
public partial class VistaRawImageBinding : StringBinding
{
    /// <summary>The size in units, if <see cref="UseCustomSize"/> is set.</summary>
    [Stored] public Vector2 CustomSize = new(100, 100);

    [Stored] public RawImage? RawImage;

    /// <summary>Factor on the size.</summary>
    [Stored] public Vector2 Scale = Vector2.One;

    [Stored] public bool UseCustomSize;

    /// <summary>Resizes the image to the texture. Without it and without a custom size, the image keeps its size.</summary>
    [Stored] public bool MakePixelPerfect = true;

    string finalTexturePath = "";

    public static void SetNativeSize(RawImage rawImage, Vector2 scale)
    {
        if (rawImage.Texture.OrNull() is not { } texture) return;
        var size = texture.Size * rawImage.UvRect.Size;
        rawImage.RectTransform.AnchorMax = rawImage.RectTransform.AnchorMin;
        rawImage.RectTransform.SizeDelta = scale * new Vector2(MathF.Round(size.X), MathF.Round(size.Y));
    }

    public virtual void UpdateScale(float scale)
    {
        Scale = new Vector2(scale);
        Resize(default);
    }

    protected override void FindWidgets() => FindWidget(ref RawImage);

    protected override void ApplyNewValue(string? nv)
    {
        if (UseAsyncTextureLoader) ApplyValueAsync(nv ?? "");
        else if (!string.IsNullOrEmpty(nv) && RawImage.Exists()) Load<VistaRawImageBinding>(nv, texture => Show(texture, RecordedSize(nv)));
    }

    /// <summary>Loads and shows a texture. The image is hidden until it is ready.</summary>
    protected void ApplyValueAsync(string nv)
    {
        if (RawImage.Exists()) RawImage.Enabled = false;
        if (nv == "") return; // a load that is under way still lands
        finalTexturePath = nv;
        Load<VistaRawImageBinding>(nv, SetTexture);
    }

    /// <param name="recordedSize">The size at which to show the texture. Without it, the texture's own size is taken.</param>
    protected void Show(Texture? texture, Vector2 recordedSize = default)
    {
        if (!RawImage.Exists() || !texture.Exists()) return;
        RawImage.Texture = texture;
        Resize(recordedSize);
    }

    /// <summary>Shows a loaded texture, unless another one has been requested meanwhile.</summary>
    void SetTexture(Texture texture)
    {
        if (!this.Exists() || texture.Name != finalTexturePath) return;
        if (RawImage.Exists()) RawImage.Enabled = true;
        else Log.Error($"{WorldObject.Name} -> RawImage is null", WorldObject);
        Show(texture, RecordedSize(finalTexturePath));
    }

    static Vector2 RecordedSize(string name) => TextureSizeLoader?.Invoke(name) ?? default;

    void Resize(Vector2 recordedSize)
    {
        if (!RawImage.Exists() || !UseCustomSize && !MakePixelPerfect) return;
        if (UseCustomSize) RawImage.RectTransform.SizeDelta = CustomSize * Scale;
        else if (recordedSize.LengthSquared() < 1e-10f) SetNativeSize(RawImage, Scale);
        else RawImage.RectTransform.SizeDelta = recordedSize * Scale;
    }
}
