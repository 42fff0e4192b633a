/*
 * Keeps a row for each AI pilot and picks opponents and wingmen from them. The ids carry meaning:
 * hosts count up from FirstHost, and a wingman's id contains the id of a plane. GetCampaignAIList
 * draws at random, while GetAIId looks for the closest power. Both return a substitute id when
 * nobody fits, so an id in the result does not prove that a pilot met the conditions. FindGaps
 * compares the rows with the weapon and plane tables, which must be loaded by then.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>The plane and the weapons of each AI pilot.</summary>
public class AIPlaneAttrCfgData : TextCfgData
{
    const int FirstHost = 20001;
    const int LastHost = 21999;
    const int FirstWing = 26000; // plus the plane's id
    const int LastWing = 26999;

    static readonly Dictionary<string, Action<AIPlaneAttr, string>> readers = new()
    {
        ["missile"] = (attr, cell) => attr.MissileID = CfgRead.Int(cell),
        ["cannon"] = (attr, cell) => attr.CannonID = CfgRead.Int(cell),
        ["missileGr"] = (attr, cell) => attr.MissileGrID = CfgRead.Int(cell),
        ["decoy"] = (attr, cell) => attr.DecoyID = CfgRead.Int(cell),
        ["coat"] = (attr, cell) => attr.CoatID = CfgRead.Int(cell),
        ["combatPower1"] = (attr, cell) => attr.CombatPower1 = CfgRead.Int(cell),
        ["combatPower2"] = (attr, cell) => attr.CombatPower2 = CfgRead.Int(cell),
        ["badgeInfo"] = (attr, cell) => attr.BadgeInfo = cell == "0" ? null : [.. cell.Split('|')],
        ["plane"] = (attr, cell) => attr.PlaneIdList = DataUtil.ParseIntList(cell),
        ["pilot"] = (attr, cell) => attr.Pilot = CfgRead.Int(cell),
    };

    readonly Dictionary<int, AIPlaneAttr> dataDic = [];
    readonly List<int> campaignWingPlaneAIList = [];
    AIPlaneAttr? defaultAttr;

    [PublicApi]
    public Dictionary<int, AIPlaneAttr> DataDic => dataDic;

    public override string ConfigFileName => "aiPlaneAttr";

    public override void Load(string? cfgDataContent)
    {
        var table = Parse(cfgDataContent);
        CfgRead.Member(table, "-1");
        var columns = CfgRow.ColumnsOf(table);
        // The filter for attributes below reads the first character of each name, which an empty
        // name does not have.
        if (columns.Contains("")) throw new FormatException("The header has an empty column name.");
        // After the '#', the column's name must be that of a ParameterType. Distinct is needed
        // because ToDictionary throws on a repeated key.
        var attributes = columns.Where(name => name[0] == '#').Distinct().ToDictionary(name => name, name => CfgRead.Name<ParameterType>(name[1..]));
        foreach (var name in readers.Keys.Except(columns)) Log.Warning($"There is no column \"{name}\": the first one is read in its place.");

        // Reset so that the first row of this table becomes the default, not one from an earlier
        // load.
        defaultAttr = null;
        foreach (var row in CfgRow.RowsOf(table, [.. readers.Keys, .. attributes.Keys]))
        {
            var attr = new AIPlaneAttr();
            foreach (var (name, read) in readers) read(attr, row.Text(columns.Contains(name) ? name : columns[0]));
            foreach (var (name, attribute) in attributes) attr.Attr[attribute] = row.Float(name);

            dataDic[row.Key] = attr;
            defaultAttr ??= attr;
            if (IsCampaignWingPlane(row.Key)) campaignWingPlaneAIList.Add(row.Key);
        }
    }

    /// <summary>The row of an AI pilot. For an unknown id it is the first row, and a line is logged.</summary>
    public AIPlaneAttr? GetAIPlaneAttr(int aiId)
    {
        if (dataDic.TryGetValue(aiId, out var attr)) return attr;
        Debugger.LogWarning($"AI 属性数据未配置 => {aiId} , 使用默认属性");
        // Null if the last load found no rows.
        return defaultAttr;
    }

    /// <summary>
    /// An unknown id gives 0 here and does not fall back to the default row.
    /// </summary>
    [PublicApi]
    public float GetPower(int id, GameMode gameMode) => dataDic.TryGetValue(id, out var attr) ? PowerOf(attr, gameMode) : 0;

    public bool IsCampaignWingPlane(int aiId) => aiId is >= FirstWing and <= LastWing;

    /// <summary>Draws five pilots for a campaign battle: three hosts within a power range and two wingmen, all with different planes of one category.</summary>
    [PublicApi]
    public int[] GetCampaignAIList(int minPower, int maxPower, int category)
    {
        var chosen = new List<int>();
        var planes = new HashSet<int>();

        // The hundreds of a plane's id are its category: plane 305 belongs to category 3.
        Choose(HostsWithin(minPower, maxPower).Where(id => dataDic[id].GetPlaneId() / 100 == category), 3, "战役主机获取失败");
        // The wingmen who fly the hosts' planes: a host with plane 305 rules out 26305. The
        // substitute host may be missing from the table, hence the lookup that does not throw.
        var taken = chosen.Select(id => FirstWing + (dataDic.GetValueOrDefault(id)?.GetPlaneId() ?? 0)).ToArray();
        // The last three digits of a wingman's id are read as the plane's: 26305 gives 305 and so
        // category 3. The count of 5 includes the three hosts.
        Choose(campaignWingPlaneAIList.Except(taken).Where(id => id % 1000 / 100 == category), 5, "战役僚机获取失败");
        return [.. chosen];

        // Shuffles the ids and takes pilots until the list has the given length. Both calls share
        // the set of planes, so a wingman cannot repeat a host's plane. The length is tested
        // before planes.Add; the other way round, hosts beyond the third would claim planes that
        // the wingmen could still use.
        void Choose(IEnumerable<int> ids, int count, string failure)
        {
            foreach (var id in ids.OrderBy(_ => Rng.Value))
                if (chosen.Count < count && planes.Add(dataDic[id].GetPlaneId()))
                    chosen.Add(id);

            if (chosen.Count == count) return;
            // The list is filled up so that callers get five entries even then, though ids and
            // planes may repeat.
            Log.Error(failure);
            while (chosen.Count < count) chosen.Add(FirstHost);
        }
    }

    /// <summary>The pilot with the closest combat power, or the weaker of two that are equally close.</summary>
    /// <returns><paramref name="baseId"/> when nobody is left to choose from.</returns>
    [PublicApi]
    public int GetAIId(int baseId, int maxId, float combatPower, List<int>? excludeIds, List<int>? planeIds, GameMode gameMode)
    {
        // Both lists exclude: planeIds names planes to avoid, and null excludes nothing. Pilots
        // whose power is 0 in this mode are left out.
        var fitting =
            from row in dataDic
            where row.Key >= baseId && row.Key <= maxId && excludeIds?.Contains(row.Key) != true
            where planeIds?.Contains(row.Value.GetPlaneId()) != true
            let power = PowerOf(row.Value, gameMode)
            where power != 0
            orderby Math.Abs(power - combatPower), power
            select row.Key;

        // The substitute is not checked, so it may be an excluded id or one without a row.
        return fitting.FirstOrDefault(baseId);
    }

    /// <summary>
    /// Each check yields null if the item exists, and the nulls are dropped at the end. A coat of 0
    /// means none and is no gap.
    /// </summary>
    internal override IEnumerable<string> FindGaps()
    {
        var weapons = CfgDataCollection.GetWeaponAttrCfgData();
        var planes = CfgDataCollection.GetPlaneMiscCfgData();
        return
            from row in dataDic
            let attr = row.Value
            from gap in (string?[])
            [
                weapons.MissileList.Contains(attr.MissileID) ? null : $"missile {attr.MissileID}",
                weapons.CannonList.Contains(attr.CannonID) ? null : $"cannon {attr.CannonID}",
                weapons.MissileGrList.Contains(attr.MissileGrID) ? null : $"ground missile {attr.MissileGrID}",
                weapons.DecoyList.Contains(attr.DecoyID) ? null : $"decoy {attr.DecoyID}",
                attr.CoatID == 0 || planes.HasCoat(attr.CoatID) ? null : $"coat {attr.CoatID}",
                .. attr.PlaneIdList.Select(id => planes.HasPlane(id) ? null : $"plane {id}"),
            ]
            where gap != null
            select $"Pilot {row.Key} has the {gap}, which does not exist.";
    }

    static int PowerOf(AIPlaneAttr attr, GameMode gameMode) => gameMode == GameMode.NEXO_VER_1V1 ? attr.CombatPower1 : attr.CombatPower2;

    /// <summary>The ids of the hosts within a range of power. Hosts are numbered without gaps.</summary>
    IEnumerable<int> HostsWithin(int minPower, int maxPower)
    {
        // Stops at the first missing id: with 20001, 20002 and 20004 in the table, the last is not
        // found. Both power limits are inclusive.
        for (var id = FirstHost; id <= LastHost && dataDic.TryGetValue(id, out var attr); id++)
            if (attr.CombatPower2 >= minPower && attr.CombatPower2 <= maxPower)
                yield return id;
    }
}
