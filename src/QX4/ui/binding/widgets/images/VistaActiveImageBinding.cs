/*
 * Maps a bound flag to one of two sprite names and loads that sprite through VistaImageBinding,
 * which may finish later. ApplyNewValue records the name and flag before loading, and SetSprite
 * drops a sprite whose name is no longer the recorded one.
 */
namespace UIBinding;

/// <summary>Switches between two sprites.</summary>
public class VistaActiveImageBinding : BooleanBinding
{
    [Stored] public string ActivePath = "";
    [Stored] public Vector2 ActiveScale = Vector2.One;
    [Stored] public string DeactivePath = "";
    [Stored] public Vector2 DeactiveScale = Vector2.One;
    [Stored] public Image? Image;

    /// <summary>Resizes simple images to the sprite.</summary>
    [Stored] public bool MakePixelPerfect = true;

    string finalSpritePath = "";
    bool finalValue;

    protected override void FindWidgets() => FindWidget(ref Image);

    protected override void ApplyNewValue(bool newValue)
    {
        if (!Image.Exists()) return;
        (finalSpritePath, finalValue) = (newValue ? ActivePath : DeactivePath, newValue);
        // An empty path keeps the current sprite; as it is already recorded, a load under way is
        // dropped too.
        if (finalSpritePath != "") VistaImageBinding.Load<VistaActiveImageBinding>(finalSpritePath, PageName, SetSprite);
    }

    void SetSprite(Sprite sprite)
    {
        if (this.Exists() && sprite.Name == finalSpritePath) Show(Image, sprite, MakePixelPerfect, finalValue ? ActiveScale : DeactiveScale);
    }
}
