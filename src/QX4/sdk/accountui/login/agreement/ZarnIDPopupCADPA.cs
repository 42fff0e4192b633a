/*
 * Fills a pop-up with the text asset "ChineseSimplified_cadpa" for Simplified Chinese, otherwise
 * "English_cadpa"; if the asset is missing, SetText receives null.
 */
namespace Zarn.ZarnID;

/// <summary>Shows the game's age rating.</summary>
public class ZarnIDPopupCADPA : ZarnIDBasePopup
{
    [Stored] public ZarnIDLongText Content;

    public static string? LoadContent() =>
        Loader.LoadAsset<TextAsset>($"{(LanguageMgr.IsChineseSimplified() ? SystemLanguage.ChineseSimplified : SystemLanguage.English)}_cadpa", releaseAfterLoad: false)
            .OrNull()?.Text;

    public void OnTapConfirm() => Close();

    protected override void OnCreated() => Content.SetText(LoadContent());
}
