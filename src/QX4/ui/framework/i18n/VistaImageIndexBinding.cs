/*
 * Loads a sprite by its path into the image, then resizes the image. `Entries` hands the paths to
 * the base class, and `Show` passes the received one on to `ApplyNewValue`, which also accepts
 * paths outside the list.
 */
namespace UIBinding;

/// <summary>Shows a sprite from a list by index.</summary>
public class VistaImageIndexBinding : EntryIndexBinding
{
    [Stored] public Image? Image;
    [Stored] public List<string> ImagePaths = [];
    [Stored] public Vector2 CustomSize = new(100, 100);

    /// <summary>Resizes the image to the sprite. This has priority over <see cref="UseCustomSize"/>.</summary>
    [Stored] public bool MakePixelPerfect = true;

    [Stored] public Vector2 Scale = Vector2.One;
    [Stored] public bool UseCustomSize;

    protected override List<string> Entries => ImagePaths;

    public void ApplyNewValue(string imagePath)
    {
        // An empty path, a missing loader or a failed load leaves the previous sprite and size in
        // place.
        if (!Image.Exists() || imagePath == "" || VistaImageBinding.SpriteLoader?.Invoke(imagePath) is var sprite && !sprite.Exists()) return;
        Image.Sprite = sprite;
        Resize();
    }

    public void UpdateScale(float scale)
    {
        Scale = new Vector2(scale);
        Resize();
    }

    protected override void FindWidgets() => FindWidget(ref Image);

    protected override void Show(string entry) => ApplyNewValue(entry);

    /// <summary>
    /// With both flags off, the size stays as it is. A custom size of (100, 100) at scale (2, 2)
    /// gives 200 by 200.
    /// </summary>
    void Resize()
    {
        if (!Image.Exists()) return;
        if (MakePixelPerfect) VistaImageBinding.SetNativeSize(Image, Scale);
        else if (UseCustomSize) Image.RectTransform.SizeDelta = CustomSize * Scale;
    }
}
