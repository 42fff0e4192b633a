/*
 * Exposes the config tables and their Lua functions as properties, for callers that want to test
 * whether a function exists or invoke it themselves. Each property reads one of the static
 * ScriptTable fields of this class, through Table or through Optional with the Lua function's name
 * and delegate type. The methods that use Ask and Tell reach the same functions by the same names,
 * so a changed name or signature has to be changed in both places. The properties store nothing
 * themselves; after Clear, reading one again goes through the cleared ScriptTable.
 */
using Zarn;

/// <remarks>The cached Lua tables, and the cached function behind each operation. What the scripts lack is null.</remarks>
public static partial class CfgdataProxy
{
    /// <summary>
    /// A reference that the caller has kept still points to the old table after Clear, so read the
    /// property again instead of storing it. This holds for the other tables too.
    /// </summary>
    public static LuaTable? CoatCfgData => coatCfgData.Table;

    public static LuaTable? PlaneMiscCfgData => planeMiscCfgData.Table;

    public static LuaTable? WeaponAttrCfgData => weaponAttrCfgData.Table;

    public static LuaTable? WeaponPriceCfgData => weaponPriceCfgData.Table;

    /// <summary>
    /// CfgDataAdapter.GetColorSmokeSustain reads a field straight from this table and falls back to
    /// 0 when the table is null.
    /// </summary>
    public static LuaTable? MiscCfgData => miscCfgData.Table;

    /// <summary>
    /// Looked up under its own global name, not inside CfgDataCollection like the other tables
    /// here.
    /// </summary>
    public static LuaTable? ConfigDataHelper => configDataHelper.Table;

    public static LuaTable? GameModeTimeCfgData => gameModeTimeCfgData.Table;

    public static LuaTable? PlaneEtcInfoCfgData => planeEtcInfoCfgData.Table;

    public static LuaTable? BaseGuardBattleCoordCfgData => baseGuardBattleCoordCfgData.Table;

    public static LuaTable? BaseGuardBattleUnitCfgData => baseGuardBattleUnitCfgData.Table;

    public static LuaTable? IAPProductCfgData => iapProductCfgData.Table;

    public static LuaTable? PlaneParameterCfgData => planeParameterCfgData.Table;

    public static LuaTable? AIPlaneAttrCfgData => aiPlaneAttrCfgData.Table;

    public static LuaTable? AIActionParaCfgData => aiActionParaCfgData.Table;

    /// <summary>
    /// Clear leaves this table out, so it is not looked up again together with the others.
    /// </summary>
    public static LuaTable? StrategyCfgData => strategyCfgData.Table;

    public static LuaTable? TerritoryCfgData => territoryCfgData.Table;

    public static LuaTable? TeamLeagueMatchCfgData => teamLeagueMatchCfgData.Table;

    /// <summary>
    /// The first argument is the table itself, as in a Lua call with a colon, and the last type is
    /// the result. A call looks like
    /// GetMissilePrefabPathWithPlaneNameFunc?.Invoke(PlaneMiscCfgData!, planeId, missileName), and
    /// all delegates here follow this form.
    /// </summary>
    public static Func<LuaTable, int, string, string>? GetMissilePrefabPathWithPlaneNameFunc =>
        planeMiscCfgData.Optional<Func<LuaTable, int, string, string>>("GetMissilePrefabPathWithPlaneName");

    public static Func<LuaTable, int, string>? GetPlanePrefabNameFunc => planeMiscCfgData.Optional<Func<LuaTable, int, string>>("GetPlanePrefabName");

    public static Func<LuaTable, int, string>? PlaneMiscCfgDataGetPlaneMaterialNameFunc =>
        planeMiscCfgData.Optional<Func<LuaTable, int, string>>("GetPlaneMaterialName");

    public static Func<LuaTable, string, string>? PlaneMiscCfgDataGetPlaneJLRenderNameFunc =>
        planeMiscCfgData.Optional<Func<LuaTable, string, string>>("GetPlaneJLRenderName");

    public static Func<LuaTable, int, Vector3>? GetPlaneEngineFlamePositionFunc =>
        planeMiscCfgData.Optional<Func<LuaTable, int, Vector3>>("GetPlaneEngineFlamePosition");

    public static Func<LuaTable, int, Vector3>? GetPlaneEngineFlameScaleFunc =>
        planeMiscCfgData.Optional<Func<LuaTable, int, Vector3>>("GetPlaneEngineFlameScale");

    /// <summary>
    /// Null can mean two things: a null property means that the scripts lack the function, a null
    /// result that the function gave no name.
    /// </summary>
    public static Func<LuaTable, int, string?>? PlaneMiscCfgDataGetWeaponId2NameFunc =>
        planeMiscCfgData.Optional<Func<LuaTable, int, string?>>("GetWeaponId2Name");

    public static Func<LuaTable, int, bool>? IsFreeWeaponFunc => weaponPriceCfgData.Optional<Func<LuaTable, int, bool>>("IsFreeWeapon");

    /// <summary>
    /// The ints are the plane id and the id of the weapon in use. The four Switch functions share
    /// this signature and differ only in the Lua name, so a wrong name would still compile.
    /// </summary>
    public static Func<LuaTable, int, int, AttrPack?>? SwitchAirMissileFunc =>
        configDataHelper.Optional<Func<LuaTable, int, int, AttrPack?>>("SwitchAirMissile");

    public static Func<LuaTable, int, int, AttrPack?>? SwitchGroundMissileFunc =>
        configDataHelper.Optional<Func<LuaTable, int, int, AttrPack?>>("SwitchGroundMissile");

    public static Func<LuaTable, int, int, AttrPack?>? SwitchCannonFunc => configDataHelper.Optional<Func<LuaTable, int, int, AttrPack?>>("SwitchCannon");

    public static Func<LuaTable, int, int, AttrPack?>? SwitchDecoyFunc => configDataHelper.Optional<Func<LuaTable, int, int, AttrPack?>>("SwitchDecoy");

    /// <summary>
    /// The ints are the weapon type as a number, the current weapon's id and, as the result, the id
    /// to switch to.
    /// </summary>
    public static Func<LuaTable, int, int, int>? GetSwitchWeaponIdFunc => configDataHelper.Optional<Func<LuaTable, int, int, int>>("GetSwitchWeaponId");

    /// <summary>
    /// The four ids go in the order air missile, ground missile, cannon, decoy. They are all ints,
    /// so the compiler can't catch a swapped pair.
    /// </summary>
    public static Func<LuaTable, int, int, int, int, string>? GetWeaponJsonFunc =>
        configDataHelper.Optional<Func<LuaTable, int, int, int, int, string>>("GetWeaponJson");

    /// <summary>
    /// The int is the grade. There is no result; the script is handed the Warship to work on.
    /// </summary>
    public static Action<LuaTable, int, Warship>? InitMissileBatteryFunc => configDataHelper.Optional<Action<LuaTable, int, Warship>>("InitMissileBattery");

    public static Action<LuaTable, int, Warship>? InitCannonBatteryFunc => configDataHelper.Optional<Action<LuaTable, int, Warship>>("InitCannonBattery");

    /// <summary>
    /// The ints are the plane id and the number of a ParameterType, in that order.
    /// </summary>
    public static Func<LuaTable, int, int, float>? GetAttrValueFunc => planeParameterCfgData.Optional<Func<LuaTable, int, int, float>>("GetAttrValue");

    public static Func<LuaTable, int, string>? GetPlaneParamNatureStrFunc =>
        planeParameterCfgData.Optional<Func<LuaTable, int, string>>("GetPlaneParamNatureStr");

    /// <summary>
    /// The Lua function is named GetAIAttrValueOrDefault, without "Plane", so a search of the
    /// scripts for this property's name would miss it.
    /// </summary>
    public static Func<LuaTable, int, int, float>? GetAIPlaneAttrValueOrDefaultFunc =>
        aiPlaneAttrCfgData.Optional<Func<LuaTable, int, int, float>>("GetAIAttrValueOrDefault");

    public static Action<LuaTable, int, AIEntity>? SetIntelligentFunc => aiActionParaCfgData.Optional<Action<LuaTable, int, AIEntity>>("SetIntelligent");

    public static Func<LuaTable, int, int>? GetGameTimeFunc => gameModeTimeCfgData.Optional<Func<LuaTable, int, int>>("GetGameTime");

    public static Func<LuaTable, int, int>? GetGameOverTimeFunc => gameModeTimeCfgData.Optional<Func<LuaTable, int, int>>("GetGameOverTime");

    public static Func<LuaTable, int, int>? CoatCfgDataGetDefaultCoatFunc => coatCfgData.Optional<Func<LuaTable, int, int>>("GetDefaultCoat");

    public static Func<LuaTable, int, int, bool>? CoatCfgDataIsSuitCoatFunc => coatCfgData.Optional<Func<LuaTable, int, int, bool>>("IsSuitCoat");

    /// <summary>
    /// The result is the number of a WeaponType, not the enum itself.
    /// </summary>
    public static Func<LuaTable, int, int>? WeaponAttrCfgDataGetWeaponAttrTypeFunc => weaponAttrCfgData.Optional<Func<LuaTable, int, int>>("GetWeaponAttrType");

    public static Func<LuaTable, int, int>? GetPlaneCategoryFunc => planeEtcInfoCfgData.Optional<Func<LuaTable, int, int>>("GetPlaneCategory");

    public static Func<LuaTable, int, bool>? IsHavPlaneEtcInfoFunc => planeEtcInfoCfgData.Optional<Func<LuaTable, int, bool>>("IsHavPlaneEtcInfo");

    /// <summary>
    /// Takes the terrain's number first and posId second, as do GetCoordPos and GetCoordAngle,
    /// which belong to a different table.
    /// </summary>
    public static Func<LuaTable, int, int, int>? GetBuildingTypeFunc => baseGuardBattleUnitCfgData.Optional<Func<LuaTable, int, int, int>>("GetBuildingType");

    public static Func<LuaTable, int, int, Vector3>? GetCoordPosFunc => baseGuardBattleCoordCfgData.Optional<Func<LuaTable, int, int, Vector3>>("GetCoordPos");

    public static Func<LuaTable, int, int, Vector3>? GetCoordAngleFunc =>
        baseGuardBattleCoordCfgData.Optional<Func<LuaTable, int, int, Vector3>>("GetCoordAngle");

    /// <summary>
    /// Here too a null property means a missing function, while a null result means that Take gave
    /// no product for the identifier.
    /// </summary>
    public static Func<LuaTable, string, LuaTable?>? TakeFunc => iapProductCfgData.Optional<Func<LuaTable, string, LuaTable?>>("Take");

    /// <summary>
    /// The order is product id, price text, microPrice, currency. Price and currency are both
    /// strings, so swapping them would compile.
    /// </summary>
    public static Action<LuaTable, string, string, long, string>? UpdateProductPriceFunc =>
        iapProductCfgData.Optional<Action<LuaTable, string, string, long, string>>("UpdateProductPrice");

    public static Func<LuaTable, int, int, int>? GetStrategyLevFunc => strategyCfgData.Optional<Func<LuaTable, int, int, int>>("GetStrategyLev");

    /// <summary>
    /// Takes nothing but the table, and the Lua list arrives as an int array.
    /// </summary>
    public static Func<LuaTable, int[]>? GetAllTradeCityFunc => territoryCfgData.Optional<Func<LuaTable, int[]>>("GetAllTradeCity");

    public static Func<LuaTable, int, bool>? TeamMatchLeagueCfgData_CheckInBattleTimeFunc =>
        teamLeagueMatchCfgData.Optional<Func<LuaTable, int, bool>>("CheckInBattleTime");
}
