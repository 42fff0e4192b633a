/*
 * Holds the planes as a list sorted by their Ord, plus two planes picked out while loading: the
 * first in the file and the one with the default id. Load resets all three together, reads each
 * row through Read, and sorts at the end. Lookups by id scan the list and fall back to the default
 * plane, so callers get null only if the table has no default plane either. The category queries
 * filter the same list and therefore keep its order.
 */
namespace Zarn;

/// <summary>All planes, in the order in which lists show them.</summary>
public class PlaneEtcInfoCfgData : TextCfgData
{
    public const int DefaultPlaneId = 101;

    readonly List<PlaneEtcInfo> dataList = [];
    PlaneEtcInfo? basicPlaneInfo;
    PlaneEtcInfo? defaultPlaneEtcInfo;

    public override string ConfigFileName => "planeEtcInfo";

    public override void Load(string? cfgDataContent)
    {
        dataList.Clear();
        (basicPlaneInfo, defaultPlaneEtcInfo) = (null, null);
        foreach (var (id, value) in CfgRead.Rows(TryParse(cfgDataContent)))
        {
            var plane = Read(CfgRead.Int(id), CfgRead.Object(value, id));
            dataList.Add(plane);
            // Has to be taken here, before the sort, because it means the first row read and not
            // the plane with the lowest Ord.
            basicPlaneInfo ??= plane;
            if (plane.Id == DefaultPlaneId) defaultPlaneEtcInfo = plane;
        }

        // List.Sort is not stable, so planes with equal Ord may end up in any order among
        // themselves.
        dataList.Sort((a, b) => a.Ord.CompareTo(b.Ord));
    }

    /// <summary>The data of a plane. An unknown id gives the default plane.</summary>
    public PlaneEtcInfo? GetPlaneEtcInfo(int planeId)
    {
        foreach (var plane in dataList)
            if (plane.Id == planeId)
                return plane;

        return defaultPlaneEtcInfo;
    }

    [PublicApi]
    public bool IsValidPlane(int planeId) => GetPlaneEtcInfo(planeId) != null;

    /// <summary>
    /// An unknown id gets the category of the default plane. The error and None come up only if
    /// that plane is missing too.
    /// </summary>
    public PlaneCategory GetPlaneCategory(int planeId)
    {
        if (GetPlaneEtcInfo(planeId) is { } plane) return plane.Category;
        Log.Error($"{planeId} not config!");
        return PlaneCategory.None;
    }

    /// <summary>The first plane in the file.</summary>
    [PublicApi]
    public int GetBasicPlane() => basicPlaneInfo?.Id ?? throw new InvalidOperationException("There are no planes.");

    public List<int> GetPlaneList(PlaneCategory category) => [.. GetPlaneEtcInfoList(category).Select(plane => plane.Id)];

    /// <summary>
    /// Builds a new list at each call, so callers may change it without touching the table.
    /// </summary>
    public List<int> GetPlaneList() => [.. dataList.Select(plane => plane.Id)];

    /// <summary>
    /// The list is new, but the planes in it are the table's own objects; changing one changes it
    /// for everybody.
    /// </summary>
    public List<PlaneEtcInfo> GetPlaneEtcInfoList(PlaneCategory category) => dataList.FindAll(plane => plane.Category == category);

    /// <summary>All planes. Don't change the list, which is the table itself.</summary>
    [PublicApi]
    public List<PlaneEtcInfo> GetAllPlaneEtcInfo() => dataList;

    internal override IEnumerable<string> FindGaps() =>
        defaultPlaneEtcInfo == null ? [$"Plane {DefaultPlaneId} is missing, which stands in for unknown ones."] : [];

    /// <summary>
    /// The price names its resource by the CostType member's name, so renaming such a member
    /// changes the resource name too. The two price multipliers pass 1 as their fallback, so a row
    /// without them leaves prices as they are.
    /// </summary>
    static PlaneEtcInfo Read(int id, Dictionary<string, object?> row) => new()
    {
        Id = id,
        Category = DataUtil.TryGetEnum<PlaneCategory>(row, "cat"),
        Ord = DataUtil.TryGetInt(row, "ord"),
        AvailableLimit = DataUtil.TryGetEnum<PlaneAvailableLimit>(row, "avl"),
        UnlockType = DataUtil.TryGetEnum<PlaneUnlockType>(row, "ulkt"),
        UnlockArg = DataUtil.TryGetInt(row, "ulka"),
        Price = new ResCost(DataUtil.TryGetEnum<CostType>(row, "priTyp").ToString(), DataUtil.TryGetInt(row, "pri")),
        AdvPri = DataUtil.TryGetInt(row, "advPri"),
        PshPri = DataUtil.TryGetInt(row, "pshPri"),
        ActPri = DataUtil.TryGetInt(row, "actPri"),
        GifPri = DataUtil.TryGetInt(row, "gifPri"),
        Scale = DataUtil.TryGetFloat(row, "sca"),
        TPS = DataUtil.TryGetEnum<TechnologPriceSys>(row, "tps"),
        PushOrder = DataUtil.TryGetInt(row, "psh"),
        TechPriceMult = DataUtil.TryGetFloat(row, "tpm", 1),
        EquipPriceMult = DataUtil.TryGetFloat(row, "epm", 1),
        Kind = DataUtil.TryGetEnum<PlaneKind>(row, "kind"),
    };
}
