namespace UIBinding;

public abstract partial class BaseBinding
{
    /// <summary>The name of the binding's page or widget, for code that loads pictures.</summary>
    protected string? PageName => RootModelView.OrNull()?.Name;

    /// <summary>Shows a sprite in an image, and optionally resizes the image to it.</summary>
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

    /// <summary>Shows a texture in an image, and optionally resizes the image to it.</summary>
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
