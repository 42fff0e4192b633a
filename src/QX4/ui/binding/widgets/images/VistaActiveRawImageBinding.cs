/*
 * Picks a texture name for the bound flag, has VistaRawImageBinding load it and shows the result
 * with that state's scale. The name is stored before loading and compared in SetTexture, so a
 * texture that arrives after another was requested is dropped.
 */
namespace UIBinding;

/// <summary>Switches between two textures.</summary>
public class VistaActiveRawImageBinding : BooleanBinding
{
    [Stored] public string ActivePath = "";
    [Stored] public Vector2 ActiveScale = Vector2.One;
    [Stored] public string DeactivePath = "";
    [Stored] public Vector2 DeactiveScale = Vector2.One;

    /// <summary>Resizes the image to the texture.</summary>
    [Stored] public bool MakePixelPerfect = true;

    [Stored] public RawImage? RawImage;

    string finalTexturePath = "";
    bool finalValue;

    protected override void FindWidgets() => FindWidget(ref RawImage);

    protected override void ApplyNewValue(bool newValue)
    {
        var path = newValue ? ActivePath : DeactivePath;
        // An empty path returns before the fields change, so a load under way for the other state
        // is still shown.
        if (!RawImage.Exists() || path == "") return;
        (finalTexturePath, finalValue) = (path, newValue);
        VistaRawImageBinding.Load<VistaActiveRawImageBinding>(path, SetTexture);
    }

    void SetTexture(Texture texture)
    {
        if (this.Exists() && texture.Name == finalTexturePath) Show(RawImage, texture, MakePixelPerfect, finalValue ? ActiveScale : DeactiveScale);
    }
}
