using System.Globalization;

namespace Zarn;

/// <summary>The table of territories. The scripts provide its text and read it.</summary>
/// <remarks>Entry "id" names the columns; every other entry is a territory by its id. Values stand between slashes.</remarks>
public static class TerritoryCfgDataTools
{
    public const string ConfigFileName = "territory";

    /// <summary>Every territory by id.</summary>
    public static readonly Dictionary<int, TerritoryCfgItem> territoryDic = [];

    /// <summary>The ids of all cities, in the order of the text.</summary>
    public static readonly List<int> cityIdList = [];

    /// <summary>Replaces the table. An invalid entry throws; the entries before it are kept.</summary>
    public static void Load(string cfgDataContent)
    {
        Reset();
        var table = Json.Parse(cfgDataContent) as Dictionary<string, object?> ?? throw new FormatException("The table of territories is no JSON object.");
        var columns = Cells("id").ToList();
        foreach (var key in table.Keys.Where(key => key != "id"))
        {
            var cells = Cells(key);
            var territory = new TerritoryCfgItem
            {
                id = Number(key),
                tag = Number(Cell("tag")),
                level = Number(Cell("lv")),
                linkOthers = DataUtil.ParseIntList(Cell("lnk"), ','),
                score_Occupy = Number(Cell("c_ocySc")),
                score_Output = Number(Cell("c_sc")),
                isTrade = columns.IndexOf("trade_city") is >= 0 and var trade && trade < cells.Length && cells[trade] == "1",
            };
            territoryDic[territory.id] = territory;
            cityIdList.Add(territory.id);

            string Cell(string column) =>
                columns.IndexOf(column) is >= 0 and var place && place < cells.Length ? cells[place] : throw new FormatException($"Territory {key} has no \"{column}\".");
        }

        string[] Cells(string key) => (table.GetValueOrDefault(key) as string ?? throw new FormatException($"The table of territories has no text \"{key}\".")).Split('/');
    }

    public static TerritoryCfgItem? GetTerritoryCfgItem(int id) => territoryDic.GetValueOrDefault(id);

    [PublicApi]
    public static Dictionary<int, TerritoryCfgItem> GetAllTerritoryCfg() => territoryDic;

    [PublicApi]
    public static List<int> GetAllTerritoryIdByLev(int cityLev) => [.. territoryDic.Values.Where(territory => territory.level == cityLev).Select(territory => territory.id)];

    /// <summary>The territories next to any of the given ones, without these.</summary>
    [PublicApi]
    public static List<int> GetAllAdjacentId(List<int> cityIdList) =>
        [.. cityIdList.SelectMany(id => GetTerritoryCfgItem(id)?.linkOthers ?? []).Distinct().Where(id => !cityIdList.Contains(id))];

    public static List<int> GetAllCityId() => cityIdList;

    /// <summary>The level of a city; 0 if it is unknown.</summary>
    public static int GetCityLevel(int cityId) => GetTerritoryCfgItem(cityId)?.level ?? 0;

    /// <summary>The plane category allowed in battles for a city.</summary>
    [PublicApi]
    public static PlaneCategory GetTerritoryPlaneCategory(int cityId) => GetCityLevel(cityId) switch
    {
        1 => PlaneCategory.B,
        2 => PlaneCategory.A,
        3 => PlaneCategory.S,
        4 or 5 => PlaneCategory.X,
        _ => PlaneCategory.None,
    };

    /// <summary>The total points for holding the given cities.</summary>
    [PublicApi]
    public static int GetSumBasicScore(int[]? cityIdArr) => (cityIdArr ?? []).Sum(id => GetTerritoryCfgItem(id)?.score_Occupy ?? 0);

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    [ResetState]
    static void Reset()
    {
        territoryDic.Clear();
        cityIdList.Clear();
    }
}
