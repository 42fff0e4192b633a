namespace UIBinding;

public abstract partial class BaseBinding
{
    /// <summary>Names its page or widget for those who load pictures.</summary>
    protected string? PageName => RootModelView.OrNull()?.Name;

    /// <summary>Puts a sprite on an image, and gives a simple image its size.</summary>
    protected void Show(Image? image, Sprite sprite, bool makePixelPerfect, Vector2 scale)
    {
        if (!image.Exists())
        {
            Log.Error($"{WorldObject.Name} -> Image is null", WorldObject);
            return;
        }

        image.Sprite = sprite;
        if (makePixelPerfect && image.Kind == ImageKind.Simple) VistaImageBinding.SetNativeSize(image, scale);
    }

    /// <summary>Puts a texture on an image, and gives the image its size.</summary>
    protected void Show(RawImage? image, Texture texture, bool makePixelPerfect, Vector2 scale)
    {
        if (!image.Exists())
        {
            Log.Error($"{WorldObject.Name} -> RawImage is null", WorldObject);
            return;
        }

        image.Texture = texture;
        if (makePixelPerfect) VistaRawImageBinding.SetNativeSize(image, scale);
    }
}
