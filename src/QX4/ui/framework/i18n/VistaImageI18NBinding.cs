using Zarn;

/// <summary>Gives an image the sprite for the current language.</summary>
public class VistaImageI18NBinding : LanguagePicture
{
    [Stored] public Image? Image;
    [Stored] public string ChinesePath = "";
    [Stored] public string OtherPath = "";

    /// <summary>Gives the image its sprite's size, and <see cref="Scale"/>.</summary>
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
