using Zarn.GameFramework;

namespace Zarn;

/// <summary>Selects the game's logo by store and language.</summary>
public sealed class GameLogoBinding : SceneBehaviour
{
    static readonly Dictionary<string, Vector2> logoSizeCache = new()
    {
        ["loading_logo_EN_Orvane"] = new(677, 296),
        ["loading_logo_Google_ZH"] = new(660, 248),
        ["loading_logo_ZH"] = new(900, 270),
        ["loading_logo_Google_EN"] = new(700, 233),
        ["loading_logo_EN"] = new(900, 270),
    };

    [Stored] public RawImage Logo;
    [Stored] public Vector2 admobPosition = new(0, -164);
    [Stored] public Vector2 originPosition = new(0, -144);

    protected override void OnStart()
    {
        Logo.Enabled = Scenes.Active.Name != "Level3";
        if (!Logo.Enabled) return;
        var isOrvane = GameConfigExtensions.IsAdmobChannel() || GameConfig.Platform == Platform.Amazon;
        var name = isOrvane ? "loading_logo_EN_Orvane" : ChooseName();
        Logo.RectTransform.AnchoredPosition = isOrvane ? admobPosition : originPosition;
        Logo.RectTransform.SizeDelta = logoSizeCache[name];
        Logo.Texture = Assets.BuiltIn<Texture>($"Logo/{name}");
    }

    static string ChooseName() =>
        $"loading_logo{(GameConfigExtensions.IsGooglePlatform() ? "_Google" : "")}{(LanguageManager.IsChineseSimplified() ? "_ZH" : "_EN")}";
}
