using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Describes another game of the publisher, with a link to it.</summary>
public class GameInfo : SceneBehaviour
{
    /// <summary>The picture across the top.</summary>
    [Stored] public RawImage Bar;

    [Stored] public RawImage Icon;
    [Stored] public Text GameName;
    [Stored] public Text Content;
    [Stored] public Text ButtonText;
    [Stored] public Button BindButton;

    GameInfoConfig? gameInfoConfig;
    GameInfoConfig? opening; // the game whose address the server is asked for

    bool IsThisGame => gameInfoConfig?.GameSymbol == ZarnIDMgr.GameSymbol;

    public async Task UpdateInfo(GameInfoConfig config)
    {
        gameInfoConfig = config;
        GameName.text = LocalizeUtils.GetAppName(config.GameSymbol);
        Content.text = LocalizeUtils.GetAppDesc(config.GameSymbol);
        Bar.Texture = await Loader.LoadZarnIDAssetAsync<Texture>($"ZarnID_MyGame_{config.GameSymbol}", releaseAfterLoad: false);
        Icon.Texture = await Loader.LoadGameIconAsync(config.GameSymbol, ZarnIDMgr.ChannelId);
        BindButton.WorldObject.SetActive(!IsThisGame);
        ButtonText.text = LanguageMgr.GetValue(ZarnIDLanguageKey.启动游戏);
    }

    public void OnTapBind() => Open().Forget();

    /// <summary>Whoever leaves this page no longer wants the website.</summary>
    protected override void OnDisabled() => opening = null;

    /// <summary>Opens a game's website: the server's latest address, else the one in the list, else the maker's site.</summary>
    async Task Open()
    {
        if (gameInfoConfig is not { } game || IsThisGame || opening == game) return;
        opening = game;
        var url = await VarnelMgr.Inst!.GetGameUrl(game.GameSymbol, ZarnIDMgr.ChannelId); // gives up after a while
        if (opening != game) return;
        opening = null;
        if (string.IsNullOrWhiteSpace(url)) url = game.Urls.GetValueOrDefault(ZarnIDMgr.ChannelId ?? "", Settings.Text("sdk.makerUrl"));
        if (!string.IsNullOrWhiteSpace(url)) ZarnApplication.OpenURL(url);
    }
}
