/*
 * Maps an index to a name in ImagePaths and passes it to the loader shared with
 * VistaRawImageBinding, which calls SetTexture at once or after an asynchronous load.
 * finalTexturePath holds the latest requested name, so a late texture for an earlier index is
 * dropped.
 */
namespace UIBinding;

/// <summary>Shows one of several textures by index.</summary>
public class VistaIndexActiveRawImageBinding : IndexActiveBinding
{
    [Stored] public List<string> ImagePaths = [];

    /// <summary>Resizes the image to the texture.</summary>
    [Stored] public bool MakePixelPerfect = true;

    [Stored] public RawImage? RawImage;
    [Stored] public Vector2 Scale = Vector2.One;

    string finalTexturePath = "";

    protected override void FindWidgets() => FindWidget(ref RawImage);

    protected override void ApplyNewValue(int index)
    {
        if (!RawImage.Exists() || ImagePaths.Count == 0 || Choose(ImagePaths, index) is not { Length: > 0 } path) return;
        // Must be set before Load, because a synchronous load runs SetTexture inside that call.
        finalTexturePath = path;
        VistaRawImageBinding.Load<VistaIndexActiveRawImageBinding>(path, SetTexture);
    }

    void SetTexture(Texture texture)
    {
        if (this.Exists() && texture.Name == finalTexturePath) Show(RawImage, texture, MakePixelPerfect, Scale);
    }
}
