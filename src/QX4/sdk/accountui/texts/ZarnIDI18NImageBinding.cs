namespace Zarn.ZarnID;

/// <summary>Gives an image one sprite in simplified Chinese and another in all other languages.</summary>
public class ZarnIDI18NImageBinding : SceneBehaviour
{
    /// <summary>The image; by default the one on the same object.</summary>
    [Stored] public Image? TargetImage;

    [Stored] public string ChineseSpriteName = "";
    [Stored] public string EnglishSpriteName = "";

    /// <summary>Resizes the image to its sprite's size.</summary>
    [Stored] public bool SetNativeSize;

    public void SetImage(SystemLanguage lang) => Load(LanguageMgr.IsChineseSimplified(lang) ? ChineseSpriteName : EnglishSpriteName).Forget();

    protected override void OnValidate()
    {
        if (!TargetImage.Exists()) TargetImage = GetComponent<Image>();
    }

    protected override void OnCreated() => SetImage(LanguageMgr.CurrentLanguage);

    async Task Load(string name)
    {
        if (!TargetImage.Exists()) return;
        var sprite = await Loader.LoadZarnIDAssetAsync<Sprite>(name, releaseAfterLoad: false);
        if (!sprite.Exists() || !TargetImage.Exists()) return;
        TargetImage.Sprite = sprite;
        if (SetNativeSize) TargetImage.SetNativeSize();
    }
}
