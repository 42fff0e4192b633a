/*
 * Turns the terrain table into settings per map and chooses maps for battles. Load reads the rows
 * in file order and starts each map from a copy of Default or of the Dubai item; GetConfig and
 * IsOutOfTerrain then read the results, so Load must run before them. GenerateRandomTerrain needs
 * no loaded table: it goes by the game mode, the clock and the current map in BattleContext.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>The battle maps. In the file, rows inherit from earlier ones: all from "default", and the variants of Dubai from "Dubai".</summary>
public class TerrainCfgData : TextCfgData
{
    const string DefaultKey = "default";

    static readonly TerrainName[] islands = [TerrainName.HD, TerrainName.HM, TerrainName.HL, TerrainName.XS, TerrainName.HG, TerrainName.HY];
    /// <summary>
    /// The first five islands, so all but HY; the order of islands matters here.
    /// </summary>
    static readonly TerrainName[] flagMaps = islands[..5];
    /// <summary>
    /// Holds the two variants of Dubai but not Dubai itself, which makes eight maps.
    /// </summary>
    static readonly TerrainName[] allMaps = [.. islands, TerrainName.Dubai1, TerrainName.Dubai2];

    readonly Dictionary<TerrainName, TerrainConfigItem> items = [];

    public TerrainConfigItem Default = new();

    public override string ConfigFileName => "terrain";

    public override void Load(string? cfgDataContent)
    {
        items.Clear();
        foreach (var (name, value) in CfgRead.Rows(Parse(cfgDataContent)))
        {
            var row = CfgRead.Object(value, name);
            if (name == DefaultKey)
            {
                // Changes Default itself, so only rows after this one inherit its values; earlier
                // rows have already copied the old ones.
                Default.Load(row);
                continue;
            }

            var terrain = CfgRead.Name<TerrainName>(name);
            var model = GetLoadTerrainName(terrain);
            // Items are structs, so this is a copy: Dubai1 starts with Dubai's values, and loading
            // its row leaves Dubai's item as it was.
            var item = model == terrain ? Default
                : items.TryGetValue(model, out var inherited) ? inherited
                : throw new FormatException($"\"{name}\" must come after \"{model}\", from which it inherits.");
            item.Load(row);
            items[terrain] = item;
        }
    }

    /// <summary>
    /// A map without a row gets Default. That holds for Dubai1 too, even if Dubai has a row,
    /// because variants inherit only in Load.
    /// </summary>
    public TerrainConfigItem GetConfig(TerrainName terrainName) => items.GetValueOrDefault(terrainName, Default);

    [PublicApi]
    public bool IsOutOfTerrain(TerrainName terrainName, Vector3 position, bool isPlayer)
    {
        var config = GetConfig(terrainName);
        return !(isPlayer ? config.PlayerLimit : config.NpcLimit).CheckPos(position);
    }

    /// <summary>The map whose scene is loaded. All variants of Dubai share one.</summary>
    public static TerrainName GetLoadTerrainName(TerrainName terrainName) =>
        terrainName is TerrainName.Dubai1 or TerrainName.Dubai2 ? TerrainName.Dubai : terrainName;

    /// <inheritdoc cref="GetLoadTerrainName"/>
    [PublicApi]
    public static TerrainName GetConfigTerrainName(TerrainName terrainName) => GetLoadTerrainName(terrainName);

    /// <summary>Draws a map that suits the mode. It differs from the last one if the mode has several.</summary>
    public static TerrainName GenerateRandomTerrain(GameMode gameMode)
    {
        switch (gameMode)
        {
            case GameMode.NEXO_FREE_FLIGHT:
                return TerrainName.HD;
            case GameMode.NEXO_AirIntercept or GameMode.NEXO_ESCORTAIRBUS:
                return TerrainName.Dubai;
        }

        Rng.Seed((int)(Time.RealSinceStartup * 1000)); // a replay repeats this clock too
        var maps = MapsOf(gameMode);
        // Draws again while the result is the current map. This can end because each list holds at
        // least five different maps.
        while (true)
        {
            var terrain = maps[Rng.Range(0, maps.Length)];
            if (terrain != BattleContext.TerrainName) return terrain;
        }
    }

    /// <summary>
    /// A box that was never set runs from 0 to 0, so its MaxX is not above MinX and the map is
    /// reported.
    /// </summary>
    internal override IEnumerable<string> FindGaps() =>
        from terrain in Enum.GetValues<TerrainName>()
        let item = GetConfig(terrain)
        where item.PlayerLimit.MaxX <= item.PlayerLimit.MinX || item.NpcLimit.MaxX <= item.NpcLimit.MinX
        select $"{terrain} has no room to fly in: it needs \"PlayerLimit\" and \"NpcLimit\", its own or those of a \"{DefaultKey}\" before it.";

    static TerrainName[] MapsOf(GameMode gameMode) => gameMode switch
    {
        GameMode.BOSS or GameMode.DUEL or GameMode.CANNON_ONLY or GameMode.SCUFFLE or GameMode.LABS_NAVAL_BATTLE => islands,
        GameMode.Territory_City or GameMode.Territory_Trade or GameMode.Territory_AirRaid => islands,
        GameMode.CareerN or GameMode.CareerR => islands,
        GameMode.NEXO_ACT_BDB or GameMode.NEXO_ACT_CFB => flagMaps,
        _ => allMaps,
    };
}
