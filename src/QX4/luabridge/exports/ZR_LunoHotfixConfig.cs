/// <summary>Lists the classes whose methods scripts can replace at run time: see <see cref="LuaPatches"/>. The build reads the attributes.</summary>
public static class ZR_LunoHotfixConfig
{
    /// <summary>
    /// Single classes whose methods scripts can replace, by name in any namespace, so that a class that joins the game later needs no change here.
    /// </summary>
    [LuaPatch]
    static readonly string[] hotfixNames =
    [
        "UserProfile", "AppSettings", "TargetRect", "Arrow", "BulletMove", "MissileTrace", "LocalTrace", "UnitManager", "PlayerPlaneAction",
        "MirrorPlaneAction", "UnitActionBase", "OffensiveUnitActionBase", "NpcBuildingAction", "MirrorActionBase", "AIPlaneAction",
        "BatteryActionBase", "CannonBatteryAction", "MissileBatteryAction", "CanvasPaddingHelper", "CanvasPadding", "TargetRectMgr",
        "SubTargetRectMgr", "LanguageManager", "Client", "AsyncJsonRPC", "IAPManager", "IAPVarnel", "FlySystemParamsSetter", "QualityController",
        "Level0", "RealtimeMgr", "DataSyncMgr", "GroupMgr", "OnlineStateMgr", "GWGroupMgr", "TerritoryDataMgr", "RealtimeMsgMgr", "Group",
        "GWGroup", "BackgroundPosition", "InputSystemQX", "InputAcceleration",
    ];

    static readonly Type[] gameTypes = typeof(ZR_LunoHotfixConfig).Assembly.GetTypes();

    public static readonly List<Type> hotfix_v1_1_0 =
        [.. hotfixNames.SelectMany(name => gameTypes.Where(type => type.Name == name && !type.IsNested))];

    /// <summary>All classes of whole namespaces.</summary>
    [LuaPatch("Zarn", "GA", "UIMark")]
    public static List<Type> Hotfix_etc => [.. Get_Namespace_Zarn(), .. Get_GameAnalysis(), .. Get_Namespace_UIMark()];

    public static List<Type> Get_Namespace_Zarn() => Get("Zarn");

    public static List<Type> Get_GameAnalysis() => Get("GA");

    public static List<Type> Get_Namespace_UIMark() => Get("UIMark");

    static List<Type> Get(string name) => [.. gameTypes.Where(type => type.Namespace == name && !type.IsNested)];
}
