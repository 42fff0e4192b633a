using Zarn;

namespace UIBinding;

/// <summary>Base of bindings that show a picture of two sprites, both named by one text. If either is missing, nothing changes.</summary>
public abstract class LayeredPictureBinding : TextBinding
{
    /// <summary>Resizes simple images to their sprite, multiplied by <see cref="Scale"/>.</summary>
    [Stored] public bool MakePixelPerfect = true;

    [Stored] public float Scale = 1;

    protected abstract (Image? Back, Image? Front) Layers { get; }

    public void UpdateScale(float scale) => Resize(scale, Layers.Back, Layers.Front);

    internal static void Resize(float scale, params ReadOnlySpan<Image?> images)
    {
        foreach (var image in images)
            if (image.Exists() && image.Kind == ImageKind.Simple)
                VistaImageBinding.SetNativeSize(image, new(scale));
    }

    protected bool TryShow(string backName, string frontName)
    {
        var (back, front) = Layers;
        if (!back.Exists() || !front.Exists()) return false;
        var (backSprite, frontSprite) = (Loader.SpriteLoader(backName), Loader.SpriteLoader(frontName));
        if (!backSprite.Exists() || !frontSprite.Exists()) return false;
        (back.Sprite, front.Sprite) = (backSprite, frontSprite);
        if (MakePixelPerfect) UpdateScale(Scale);
        return true;
    }
}
