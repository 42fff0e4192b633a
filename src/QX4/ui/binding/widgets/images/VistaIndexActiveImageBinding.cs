/*
 * Turns the bound index into a sprite name and loads that sprite through VistaImageBinding. The
 * name is stored first, so SetSprite can drop a sprite that arrives after another was requested.
 */
namespace UIBinding;

/// <summary>Shows one of several sprites by index.</summary>
public class VistaIndexActiveImageBinding : IndexActiveBinding
{
    [Stored] public Image? Image;
    [Stored] public List<string> ImagePaths = [];

    /// <summary>Resizes simple images to the sprite.</summary>
    [Stored] public bool MakePixelPerfect = true;

    [Stored] public Vector2 Scale = Vector2.One;

    string finalSpritePath = "";

    protected override void FindWidgets() => FindWidget(ref Image);

    protected override void ApplyNewValue(int index)
    {
        // The count is checked before Choose, which would read index -1 of an empty list. With
        // three paths, index 7 gives the last.
        if (!Image.Exists() || ImagePaths.Count == 0 || Choose(ImagePaths, index) is not { Length: > 0 } path) return;
        finalSpritePath = path;
        VistaImageBinding.Load<VistaIndexActiveImageBinding>(path, PageName, SetSprite);
    }

    void SetSprite(Sprite sprite)
    {
        if (this.Exists() && sprite.Name == finalSpritePath) Show(Image, sprite, MakePixelPerfect, Scale);
    }
}
