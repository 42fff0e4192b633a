/*
 * Picks the texture name at start, loads the texture and then sizes the rectangle from a
 * separately supplied size. Without a texture or a size, the rectangle keeps its dimensions.
 */
using UIBinding;
using Zarn;

/// <summary>Shows the current language's texture in a raw image, at its original size.</summary>
public class RawImageI18NBinding : LanguagePicture
{
    [Stored] public RawImage? image;
    [Stored] public string chinese = "";
    [Stored] public string english = "";
    [Stored] public float scale = 1;

    protected override void OnStart()
    {
        if (!Find(ref image)) return;
        var name = Choose(chinese, english);
        image.Texture = Loader.TextureLoader(name);
        if (!image.Texture.Exists() || VistaRawImageBinding.TextureSizeLoader?.Invoke(name) is not { } size) return;
        // A zero size would collapse the rectangle, so the texture's native size applies instead.
        if (Mathx.Same(size, Vector2.Zero)) VistaRawImageBinding.SetNativeSize(image, new Vector2(scale));
        else image.RectTransform.SizeDelta = size * scale;
    }
}
