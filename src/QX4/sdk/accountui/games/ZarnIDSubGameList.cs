using Newtonsoft.Json;

namespace Zarn.ZarnID;

/// <summary>Lists the publisher's games on this channel, this game first.</summary>
public class ZarnIDSubGameList : SceneBehaviour
{
    static GameInfoConfig[]? gameInfos;

    [Stored] public GameInfoItem GameInfoItemTemplate;
    [Stored] public Transform GameInfoItemContent;

    /// <summary>Runs when a game is tapped. Set it before <see cref="Show"/>.</summary>
    public Action<GameInfoConfig>? OnTapInfoAction;

    readonly List<GameInfoItem> gameInfoItems = [];

    /// <exception cref="JsonException">The list of games is missing or unreadable. The next call tries again.</exception>
    public static async Task LoadGameInfos()
    {
        if (gameInfos != null) return;
        var asset = await Loader.LoadZarnIDAssetAsync<TextAsset>("GameInfos", releaseAfterLoad: true);
        var games = JsonConvert.DeserializeObject<GameInfoConfig[]>(asset.Exists() ? asset.Text : "") ?? throw new JsonException("There is no list of games.");
        gameInfos = [.. games.OrderBy(static game => game.GameSymbol != ZarnIDMgr.GameSymbol)];
    }

    public async Task Show()
    {
        await LoadGameInfos();
        foreach (var item in gameInfoItems) item.WorldObject.SetActive(false);
        var shown = gameInfos!.Where(static game => game.GameSymbol == ZarnIDMgr.GameSymbol || game.Urls.ContainsKey(ZarnIDMgr.ChannelId ?? ""));
        foreach (var (index, game) in shown.Index())
        {
            if (index == gameInfoItems.Count) gameInfoItems.Add(Engine.Instantiate(GameInfoItemTemplate, GameInfoItemContent));
            gameInfoItems[index].OnTap = OnTapInfoAction;
            gameInfoItems[index].UpdateItem(game).Forget();
        }
    }

    [ResetState]
    static void Reset() => gameInfos = null;
}
