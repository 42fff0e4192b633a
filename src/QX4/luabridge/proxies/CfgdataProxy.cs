/*
 * Calls functions of the Lua config tables by name and converts their results to C# types. Each
 * table is a static ScriptTable, mostly made by Cfg, which puts the name under CfgDataCollection.
 * Methods that need a result use Ask, those that only hand something over use Tell, and enums
 * travel as plain ints because CfgDataAdapter does the casting. When scripts replace their tables
 * they have to call Clear, so that the ScriptTables in the cleared array are looked up again. The
 * properties ending in Func offer the same Lua functions as delegates that may be null.
 */
using Zarn;

/// <summary>The untyped calls to the config tables of the scripts. Game code uses <see cref="CfgDataAdapter"/>.</summary>
public static partial class CfgdataProxy
{
    static readonly ScriptTable coatCfgData = Cfg("CoatCfgData");
    static readonly ScriptTable planeMiscCfgData = Cfg("PlaneMiscCfgData");
    static readonly ScriptTable weaponAttrCfgData = Cfg("WeaponAttrCfgData");
    static readonly ScriptTable weaponPriceCfgData = Cfg("WeaponPriceCfgData");
    static readonly ScriptTable miscCfgData = Cfg("MiscCfgData");
    /// <summary>
    /// A global table of its own, so it is made without Cfg and its prefix.
    /// </summary>
    static readonly ScriptTable configDataHelper = new("ConfigDataHelper");
    static readonly ScriptTable gameModeTimeCfgData = Cfg("GameModeTimeCfgData");
    static readonly ScriptTable planeEtcInfoCfgData = Cfg("PlaneEtcInfoCfgData");
    static readonly ScriptTable baseGuardBattleCoordCfgData = Cfg("BaseGuardBattleCoordCfgData");
    static readonly ScriptTable baseGuardBattleUnitCfgData = Cfg("BaseGuardBattleUnitCfgData");
    static readonly ScriptTable iapProductCfgData = Cfg("IAPProductCfgData");
    static readonly ScriptTable planeParameterCfgData = Cfg("PlaneParameterCfgData");
    static readonly ScriptTable aiPlaneAttrCfgData = Cfg("AIPlaneAttrCfgData");
    static readonly ScriptTable aiActionParaCfgData = Cfg("AIActionParaCfgData");
    /// <summary>
    /// Deliberately absent from the array below, which is what keeps Clear away from it.
    /// </summary>
    static readonly ScriptTable strategyCfgData = Cfg("StrategyCfgData");
    static readonly ScriptTable territoryCfgData = Cfg("TerritoryCfgData");
    static readonly ScriptTable teamLeagueMatchCfgData = Cfg("TeamLeagueMatchCfgData");

    /// <summary>
    /// Has to stay below the fields it lists: static initializers run in textual order, so placed
    /// above them it would be filled with nulls and Clear would fail. A new table must be added
    /// here as well, or Clear will not touch it.
    /// </summary>
    static readonly ScriptTable[] cleared =
    [
        coatCfgData, planeMiscCfgData, weaponAttrCfgData, weaponPriceCfgData, miscCfgData, configDataHelper, gameModeTimeCfgData, planeEtcInfoCfgData,
        baseGuardBattleCoordCfgData, baseGuardBattleUnitCfgData, iapProductCfgData, planeParameterCfgData, aiPlaneAttrCfgData, aiActionParaCfgData,
        territoryCfgData, teamLeagueMatchCfgData,
    ];

    /// <summary>Looks up all tables again except for the strategies. Scripts call it after replacing their tables.</summary>
    public static void Clear() => Array.ForEach(cleared, table => table.Clear());

    /// <summary>
    /// The type arguments of Ask are the argument types in order, then the result type: here int
    /// and string go in and a string comes out. The table is not passed, unlike with the delegates.
    /// </summary>
    public static string GetMissilePrefabPathWithPlaneName(int planeId, string missileName) =>
        planeMiscCfgData.Ask<int, string, string>("GetMissilePrefabPathWithPlaneName", planeId, missileName);

    public static string GetPlanePrefabName(int planeId) => planeMiscCfgData.Ask<int, string>("GetPlanePrefabName", planeId);

    /// <summary>
    /// Expects a coat id, although the neighbouring methods take a plane id.
    /// </summary>
    public static string PlaneMiscCfgDataGetPlaneMaterialName(int coatId) => planeMiscCfgData.Ask<int, string>("GetPlaneMaterialName", coatId);

    public static string PlaneMiscCfgDataGetPlaneJLRenderName(string matName) => planeMiscCfgData.Ask<string, string>("GetPlaneJLRenderName", matName);

    public static Vector3 GetPlaneEngineFlamePosition(int planeId) => planeMiscCfgData.Ask<int, Vector3>("GetPlaneEngineFlamePosition", planeId);

    public static Vector3 GetPlaneEngineFlameScale(int planeId) => planeMiscCfgData.Ask<int, Vector3>("GetPlaneEngineFlameScale", planeId);

    /// <summary>
    /// The nullable result type lets a missing name through as null.
    /// </summary>
    public static string? PlaneMiscCfgDataGetWeaponId2Name(int missileId) => planeMiscCfgData.Ask<int, string?>("GetWeaponId2Name", missileId);

    public static bool IsFreeWeapon(int weaponId) => weaponPriceCfgData.Ask<int, bool>("IsFreeWeapon", weaponId);

    /// <summary>The plane's attributes with the weapon that follows the given one. All Switch methods work alike.</summary>
    public static AttrPack? SwitchAirMissile(int planeId, int lastMissileId) => configDataHelper.Ask<int, int, AttrPack?>("SwitchAirMissile", planeId, lastMissileId);

    /// <summary>
    /// A null pack is returned as it is; CfgDataAdapter turns it into an exception.
    /// </summary>
    public static AttrPack? SwitchGroundMissile(int planeId, int lastMissileId) => configDataHelper.Ask<int, int, AttrPack?>("SwitchGroundMissile", planeId, lastMissileId);

    public static AttrPack? SwitchCannon(int planeId, int lastCannonId) => configDataHelper.Ask<int, int, AttrPack?>("SwitchCannon", planeId, lastCannonId);

    public static AttrPack? SwitchDecoy(int planeId, int lastDecoyId) => configDataHelper.Ask<int, int, AttrPack?>("SwitchDecoy", planeId, lastDecoyId);

    /// <summary>
    /// The type is a WeaponType cast to int. Unlike the Switch methods, this gives only an id and
    /// no attributes.
    /// </summary>
    public static int GetSwitchWeaponId(int type, int currentId) => configDataHelper.Ask<int, int, int>("GetSwitchWeaponId", type, currentId);

    /// <summary>
    /// Expects the ids in the order air missile, ground missile, cannon, decoy, and returns the
    /// text that the script builds from them.
    /// </summary>
    public static string GetWeaponJson(int activeMissile, int activeMissileGr, int activeCannon, int activeDecoy) =>
        configDataHelper.Ask<int, int, int, int, string>("GetWeaponJson", activeMissile, activeMissileGr, activeCannon, activeDecoy);

    /// <summary>
    /// Uses Tell because no result is expected; the script gets the Warship object itself.
    /// InitCannonBattery works alike.
    /// </summary>
    public static void InitMissileBattery(int grade, Warship warship) => configDataHelper.Tell("InitMissileBattery", grade, warship);

    public static void InitCannonBattery(int grade, Warship warship) => configDataHelper.Tell("InitCannonBattery", grade, warship);

    /// <summary>
    /// The second argument is a ParameterType as a number.
    /// CfgDataAdapter.GetPlaneParameterAttrValue does the cast.
    /// </summary>
    public static float GetAttrValue(int planeId, int parameterType) => planeParameterCfgData.Ask<int, int, float>("GetAttrValue", planeId, parameterType);

    public static string GetPlaneParamNatureStr(int planeId) => planeParameterCfgData.Ask<int, string>("GetPlaneParamNatureStr", planeId);

    /// <summary>
    /// The name in the scripts lacks the word "Plane", so the string must not be aligned with the
    /// method's name.
    /// </summary>
    public static float GetAIPlaneAttrValueOrDefault(int aiID, int parameterType) =>
        aiPlaneAttrCfgData.Ask<int, int, float>("GetAIAttrValueOrDefault", aiID, parameterType);

    /// <summary>Sets level and parameters of the legacy AI.</summary>
    public static void SetIntelligent(int aiId, AIEntity entity) => aiActionParaCfgData.Tell("SetIntelligent", aiId, entity);

    /// <summary>
    /// CfgDataAdapter has no counterpart to this method, so callers cast the GameMode themselves.
    /// </summary>
    public static int GetGameTime(int gameMode) => gameModeTimeCfgData.Ask<int, int>("GetGameTime", gameMode);

    public static int GetGameOverTime(int gameMode) => gameModeTimeCfgData.Ask<int, int>("GetGameOverTime", gameMode);

    public static int CoatCfgDataGetDefaultCoat(int planeId) => coatCfgData.Ask<int, int>("GetDefaultCoat", planeId);

    public static bool CoatCfgDataIsSuitCoat(int planeId, int coatId) => coatCfgData.Ask<int, int, bool>("IsSuitCoat", planeId, coatId);

    public static int WeaponAttrCfgDataGetWeaponAttrType(int weaponId) => weaponAttrCfgData.Ask<int, int>("GetWeaponAttrType", weaponId);

    public static int GetPlaneCategory(int planeId) => planeEtcInfoCfgData.Ask<int, int>("GetPlaneCategory", planeId);

    public static bool IsHavPlaneEtcInfo(int planeId) => planeEtcInfoCfgData.Ask<int, bool>("IsHavPlaneEtcInfo", planeId);

    /// <summary>
    /// Asks the unit table, while the two methods below ask the coordinate table with the same
    /// arguments.
    /// </summary>
    public static int GetBuildingType(int terrainName, int posId) => baseGuardBattleUnitCfgData.Ask<int, int, int>("GetBuildingType", terrainName, posId);

    public static Vector3 GetCoordPos(int terrain, int posId) => baseGuardBattleCoordCfgData.Ask<int, int, Vector3>("GetCoordPos", terrain, posId);

    public static Vector3 GetCoordAngle(int terrain, int posId) => baseGuardBattleCoordCfgData.Ask<int, int, Vector3>("GetCoordAngle", terrain, posId);

    /// <summary>A product in the store, with the fields primaryKey, price, currency and microPrice.</summary>
    public static LuaTable? Take(string productIdentifier) => iapProductCfgData.Ask<string, LuaTable?>("Take", productIdentifier);

    /// <summary>
    /// Hands the values on unchanged, with the price as text and microPrice as a number. Nothing
    /// here checks that the two agree.
    /// </summary>
    public static void UpdateProductPrice(string productId, string price, long microPrice, string currency) =>
        iapProductCfgData.Tell("UpdateProductPrice", productId, price, microPrice, currency);

    /// <summary>
    /// Works on the one table that Clear skips, so a call to Clear does not change where the level
    /// comes from.
    /// </summary>
    public static int GetStrategyLev(int strategyId, int exp) => strategyCfgData.Ask<int, int, int>("GetStrategyLev", strategyId, exp);

    /// <summary>
    /// With no arguments to pass, the only type argument of Ask is the result.
    /// </summary>
    public static int[] GetAllTradeCity() => territoryCfgData.Ask<int[]>("GetAllTradeCity");

    public static bool TeamMatchLeagueCfgData_CheckInBattleTime(int gameMode) => teamLeagueMatchCfgData.Ask<int, bool>("CheckInBattleTime", gameMode);

    /// <summary>The area of a medal. The table is looked up at each call, so scripts can replace it at any time.</summary>
    public static int GetMedalArea(int medal) => Cfg("MedalEtcCfgData").Ask<int, int>("GetArea", medal);

    /// <summary>
    /// Builds the dotted path to a table, so "CoatCfgData" becomes "CfgDataCollection.CoatCfgData".
    /// Each call makes a new ScriptTable, which is why the tables above are kept in static fields
    /// and GetMedalArea starts afresh each time.
    /// </summary>
    static ScriptTable Cfg(string name) => new("CfgDataCollection." + name);
}
