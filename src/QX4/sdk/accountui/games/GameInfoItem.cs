/*
 * Fills one row of the games list with a name and an icon, and hands its config to the list's
 * callback on a tap.
 */
namespace Zarn.ZarnID;

/// <summary>A game in the list.</summary>
public class GameInfoItem : SceneBehaviour
{
    [Stored] public RawImage Icon;
    [Stored] public Text GameName;

    public Action<GameInfoConfig>? OnTap;

    GameInfoConfig? config;

    public async Task UpdateItem(GameInfoConfig config)
    {
        this.config = config;
        GameName.text = LocalizeUtils.GetAppName(config.GameSymbol);
        var icon = await Loader.LoadGameIconAsync(config.GameSymbol, ZarnIDMgr.ChannelId);
        // The row can be destroyed while the icon loads.
        if (!this.Exists()) return;
        Icon.Texture = icon;
        WorldObject.SetActive(true);
    }

    public void OnTapItem()
    {
        if (config != null) OnTap?.Invoke(config);
    }
}
