using Zarn;

/// <summary>Loads an image's sprite by name, so that the template doesn't reference it.</summary>
public class SpriteLoader : SceneBehaviour
{
    [Stored] public new string Name = "";
    [Stored] public Image? Image;

    protected override void OnValidate()
    {
        Image = GetComponent<Image>();
        if (Image.Exists()) Image.Sprite = null;
    }

    protected override void OnCreated()
    {
        if (Image.Exists()) Image.Sprite = Loader.SpriteLoader(Name);
    }
}
