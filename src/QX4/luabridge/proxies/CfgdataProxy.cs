using Zarn;

/// <summary>The config tables that the scripts keep. <see cref="CfgDataAdapter"/> gives their values as the game's own types.</summary>
public static class CfgdataProxy
{
    public static readonly ScriptTable CoatCfgData = Cfg("CoatCfgData");
    public static readonly ScriptTable PlaneMiscCfgData = Cfg("PlaneMiscCfgData");
    public static readonly ScriptTable WeaponAttrCfgData = Cfg("WeaponAttrCfgData");
    public static readonly ScriptTable WeaponPriceCfgData = Cfg("WeaponPriceCfgData");
    public static readonly ScriptTable MiscCfgData = Cfg("MiscCfgData");
    public static readonly ScriptTable ConfigDataHelper = new("ConfigDataHelper");
    public static readonly ScriptTable GameModeTimeCfgData = Cfg("GameModeTimeCfgData");
    public static readonly ScriptTable PlaneEtcInfoCfgData = Cfg("PlaneEtcInfoCfgData");
    public static readonly ScriptTable BaseGuardBattleCoordCfgData = Cfg("BaseGuardBattleCoordCfgData");
    public static readonly ScriptTable BaseGuardBattleUnitCfgData = Cfg("BaseGuardBattleUnitCfgData");
    public static readonly ScriptTable IAPProductCfgData = Cfg("IAPProductCfgData");
    public static readonly ScriptTable PlaneParameterCfgData = Cfg("PlaneParameterCfgData");
    public static readonly ScriptTable AIPlaneAttrCfgData = Cfg("AIPlaneAttrCfgData");
    public static readonly ScriptTable AIActionParaCfgData = Cfg("AIActionParaCfgData");
    public static readonly ScriptTable StrategyCfgData = Cfg("StrategyCfgData");
    public static readonly ScriptTable TerritoryCfgData = Cfg("TerritoryCfgData");
    public static readonly ScriptTable TeamLeagueMatchCfgData = Cfg("TeamLeagueMatchCfgData");

    static readonly ScriptTable[] cleared =
    [
        CoatCfgData, PlaneMiscCfgData, WeaponAttrCfgData, WeaponPriceCfgData, MiscCfgData, ConfigDataHelper, GameModeTimeCfgData, PlaneEtcInfoCfgData,
        BaseGuardBattleCoordCfgData, BaseGuardBattleUnitCfgData, IAPProductCfgData, PlaneParameterCfgData, AIPlaneAttrCfgData, AIActionParaCfgData,
        TerritoryCfgData, TeamLeagueMatchCfgData,
    ];

    /// <summary>For scripts that replaced their tables: all but the strategies are looked up anew.</summary>
    public static void Clear() => Array.ForEach(cleared, table => table.Clear());

    public static string GetMissilePrefabPathWithPlaneName(int planeId, string missileName) =>
        PlaneMiscCfgData.Ask<int, string, string>("GetMissilePrefabPathWithPlaneName", planeId, missileName);

    public static string GetPlanePrefabName(int planeId) => PlaneMiscCfgData.Ask<int, string>("GetPlanePrefabName", planeId);

    public static string PlaneMiscCfgDataGetPlaneMaterialName(int coatId) => PlaneMiscCfgData.Ask<int, string>("GetPlaneMaterialName", coatId);

    public static string PlaneMiscCfgDataGetPlaneJLRenderName(string matName) => PlaneMiscCfgData.Ask<string, string>("GetPlaneJLRenderName", matName);

    public static Vector3 GetPlaneEngineFlamePosition(int planeId) => PlaneMiscCfgData.Ask<int, Vector3>("GetPlaneEngineFlamePosition", planeId);

    public static Vector3 GetPlaneEngineFlameScale(int planeId) => PlaneMiscCfgData.Ask<int, Vector3>("GetPlaneEngineFlameScale", planeId);

    public static string? PlaneMiscCfgDataGetWeaponId2Name(int missileId) => PlaneMiscCfgData.Ask<int, string?>("GetWeaponId2Name", missileId);

    public static bool IsFreeWeapon(int weaponId) => WeaponPriceCfgData.Ask<int, bool>("IsFreeWeapon", weaponId);

    /// <summary>The plane's values with the weapon that follows the last one, as in all Switch methods.</summary>
    public static AttrPack? SwitchAirMissile(int planeId, int lastMissileId) => ConfigDataHelper.Ask<int, int, AttrPack?>("SwitchAirMissile", planeId, lastMissileId);

    public static AttrPack? SwitchGroundMissile(int planeId, int lastMissileId) => ConfigDataHelper.Ask<int, int, AttrPack?>("SwitchGroundMissile", planeId, lastMissileId);

    public static AttrPack? SwitchCannon(int planeId, int lastCannonId) => ConfigDataHelper.Ask<int, int, AttrPack?>("SwitchCannon", planeId, lastCannonId);

    public static AttrPack? SwitchDecoy(int planeId, int lastDecoyId) => ConfigDataHelper.Ask<int, int, AttrPack?>("SwitchDecoy", planeId, lastDecoyId);

    public static int GetSwitchWeaponId(int type, int currentId) => ConfigDataHelper.Ask<int, int, int>("GetSwitchWeaponId", type, currentId);

    public static string GetWeaponJson(int activeMissile, int activeMissileGr, int activeCannon, int activeDecoy) =>
        ConfigDataHelper.Ask<int, int, int, int, string>("GetWeaponJson", activeMissile, activeMissileGr, activeCannon, activeDecoy);

    public static void InitMissileBattery(int grade, Warship warship) => ConfigDataHelper.Tell("InitMissileBattery", grade, warship);

    public static void InitCannonBattery(int grade, Warship warship) => ConfigDataHelper.Tell("InitCannonBattery", grade, warship);

    public static float GetAttrValue(int planeId, int parameterType) => PlaneParameterCfgData.Ask<int, int, float>("GetAttrValue", planeId, parameterType);

    public static string GetPlaneParamNatureStr(int planeId) => PlaneParameterCfgData.Ask<int, string>("GetPlaneParamNatureStr", planeId);

    public static float GetAIPlaneAttrValueOrDefault(int aiID, int parameterType) =>
        AIPlaneAttrCfgData.Ask<int, int, float>("GetAIAttrValueOrDefault", aiID, parameterType);

    /// <summary>Sets the older AI's level and values.</summary>
    public static void SetIntelligent(int aiId, AIEntity entity) => AIActionParaCfgData.Tell("SetIntelligent", aiId, entity);

    public static int GetGameTime(int gameMode) => GameModeTimeCfgData.Ask<int, int>("GetGameTime", gameMode);

    public static int GetGameOverTime(int gameMode) => GameModeTimeCfgData.Ask<int, int>("GetGameOverTime", gameMode);

    public static int CoatCfgDataGetDefaultCoat(int planeId) => CoatCfgData.Ask<int, int>("GetDefaultCoat", planeId);

    public static bool CoatCfgDataIsSuitCoat(int planeId, int coatId) => CoatCfgData.Ask<int, int, bool>("IsSuitCoat", planeId, coatId);

    public static int WeaponAttrCfgDataGetWeaponAttrType(int weaponId) => WeaponAttrCfgData.Ask<int, int>("GetWeaponAttrType", weaponId);

    public static int GetPlaneCategory(int planeId) => PlaneEtcInfoCfgData.Ask<int, int>("GetPlaneCategory", planeId);

    public static bool IsHavPlaneEtcInfo(int planeId) => PlaneEtcInfoCfgData.Ask<int, bool>("IsHavPlaneEtcInfo", planeId);

    public static int GetBuildingType(int terrainName, int posId) => BaseGuardBattleUnitCfgData.Ask<int, int, int>("GetBuildingType", terrainName, posId);

    public static Vector3 GetCoordPos(int terrain, int posId) => BaseGuardBattleCoordCfgData.Ask<int, int, Vector3>("GetCoordPos", terrain, posId);

    public static Vector3 GetCoordAngle(int terrain, int posId) => BaseGuardBattleCoordCfgData.Ask<int, int, Vector3>("GetCoordAngle", terrain, posId);

    /// <summary>A product of the store, with its fields primaryKey, price, currency and microPrice.</summary>
    public static LuaTable? Take(string productIdentifier) => IAPProductCfgData.Ask<string, LuaTable?>("Take", productIdentifier);

    public static void UpdateProductPrice(string productId, string price, long microPrice, string currency) =>
        IAPProductCfgData.Tell("UpdateProductPrice", productId, price, microPrice, currency);

    public static int GetStrategyLev(int strategyId, int exp) => StrategyCfgData.Ask<int, int, int>("GetStrategyLev", strategyId, exp);

    public static int[] GetAllTradeCity() => TerritoryCfgData.Ask<int[]>("GetAllTradeCity");

    public static bool TeamMatchLeagueCfgData_CheckInBattleTime(int gameMode) => TeamLeagueMatchCfgData.Ask<int, bool>("CheckInBattleTime", gameMode);

    /// <summary>Of the table as it is now, even if the scripts have just replaced it.</summary>
    public static int GetMedalArea(int medal) => Cfg("MedalEtcCfgData").Ask<int, int>("GetArea", medal);

    static ScriptTable Cfg(string name) => new("CfgDataCollection." + name);
}
