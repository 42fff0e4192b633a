using Zarn;

/// <summary>Shows the current language's sprite in an image.</summary>
public class VistaImageI18NBinding : LanguagePicture
{
    [Stored] public Image? Image;
    [Stored] public string ChinesePath = "";
    [Stored] public string OtherPath = "";

    /// <summary>Resizes the image to the sprite, multiplied by <see cref="Scale"/>.</summary>
    [Stored] public bool MakePixelPerfect = true;

    [Stored] public float Scale = 1;

    protected override void OnStart()
    {
        if (!Find(ref Image)) return;
        Image.Sprite = Loader.SpriteLoader(Choose(ChinesePath, OtherPath));
        if (!MakePixelPerfect) return;
        Image.SetNativeSize();
        Image.Transform.LocalScale = new Vector3(Scale);
    }
}
