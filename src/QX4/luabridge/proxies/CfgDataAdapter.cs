/*
 * Gives game code typed access to values that the Lua config scripts compute. Most methods hand
 * their arguments to CfgdataProxy, casting enums to the int that the Lua functions take. The four
 * weapon switches also pick one property out of the returned AttrPack, after Given has turned a
 * missing pack into an exception. The AppCfgData settings take another path: Read fetches a dotted
 * Lua path from the environment at each call, without a ScriptTable in between. The class keeps no
 * state, so what is cached or cleared is decided in CfgdataProxy.
 */
using Zarn;
using Zarn.QX4;

/// <summary>
/// Values that scripts compute from their config tables, converted to the game's types. Game code calls this class, not <see cref="CfgdataProxy"/>.
/// Tables that C# reads itself are in <see cref="CfgDataCollection"/>.
/// </summary>
public static class CfgDataAdapter
{
    public static string GetMissilePrefabPathWithPlaneName(int planeId, string missileName) =>
        CfgdataProxy.GetMissilePrefabPathWithPlaneName(planeId, missileName);

    public static string GetPlanePrefabName(int planeId) => CfgdataProxy.GetPlanePrefabName(planeId);

    /// <summary>
    /// The material is chosen by coat id, not by plane id. GetDefaultCoat gives a coat id when only
    /// the plane is known.
    /// </summary>
    public static string GetPlaneMaterialName(int coatId) => CfgdataProxy.PlaneMiscCfgDataGetPlaneMaterialName(coatId);

    public static string GetPlaneJLRenderName(string matName) => CfgdataProxy.PlaneMiscCfgDataGetPlaneJLRenderName(matName);

    public static Vector3 GetPlaneEngineFlamePosition(int planeId) => CfgdataProxy.GetPlaneEngineFlamePosition(planeId);

    public static Vector3 GetPlaneEngineFlameScale(int planeId) => CfgdataProxy.GetPlaneEngineFlameScale(planeId);

    /// <summary>
    /// Can be null, unlike the other name lookups here, so callers have to cope with an id that has
    /// no name.
    /// </summary>
    public static string? GetWeaponId2Name(int missileId) => CfgdataProxy.PlaneMiscCfgDataGetWeaponId2Name(missileId);

    public static bool IsFreeWeapon(int weaponId) => CfgdataProxy.IsFreeWeapon(weaponId);

    /// <summary>
    /// Two failures look different to the caller: no pack at all throws a LuaException in Given,
    /// while a pack without an air missile gives null.
    /// </summary>
    public static MissileProperty? SwitchToNextAirMissile(int planeId, int lastMissileId) =>
        Given(CfgdataProxy.SwitchAirMissile(planeId, lastMissileId)).MissileProperty;

    /// <summary>
    /// Reads MissileGrProperty, not MissileProperty. Both have the same type, so the compiler would
    /// not notice if they were mixed up.
    /// </summary>
    public static MissileProperty? SwitchToNextGroundMissile(int planeId, int lastMissileId) =>
        Given(CfgdataProxy.SwitchGroundMissile(planeId, lastMissileId)).MissileGrProperty;

    public static CannonProperty? SwitchToNextCannon(int planeId, int lastCannonId) => Given(CfgdataProxy.SwitchCannon(planeId, lastCannonId)).CannonProperty;

    public static DecoyProperty? SwitchToNextDecoy(int planeId, int lastDecoyId) => Given(CfgdataProxy.SwitchDecoy(planeId, lastDecoyId)).DecoyProperty;

    /// <summary>
    /// Gives only the id, so there is no pack to check with Given.
    /// </summary>
    public static int GetSwitchWeaponId(WeaponType type, int currentId) => CfgdataProxy.GetSwitchWeaponId((int)type, currentId);

    /// <summary>
    /// The enum crosses to Lua as its number, so renumbering ParameterType would make the scripts
    /// read another attribute.
    /// </summary>
    public static float GetPlaneParameterAttrValue(int planeId, ParameterType parameterType) => CfgdataProxy.GetAttrValue(planeId, (int)parameterType);

    /// <summary>The plane's character: "Agility", "Defense", "Attack" or "Blance".</summary>
    public static string GetPlaneNatureStr(int planeId) => CfgdataProxy.GetPlaneParamNatureStr(planeId);

    /// <summary>
    /// Any default is chosen by the Lua function; nothing is substituted here.
    /// </summary>
    public static float GetAIPlaneAttrValueOrDefault(int aiID, ParameterType parameterType) =>
        CfgdataProxy.GetAIPlaneAttrValueOrDefault(aiID, (int)parameterType);

    /// <summary>Seconds for which the end of a battle is shown.</summary>
    public static int GetGameOverTime(GameMode gameMode) => CfgdataProxy.GetGameOverTime((int)gameMode);

    public static int GetDefaultCoat(int planeId) => CfgdataProxy.CoatCfgDataGetDefaultCoat(planeId);

    public static bool CoatCfgDataIsSuitCoat(int planeId, int coatId) => CfgdataProxy.CoatCfgDataIsSuitCoat(planeId, coatId);

    /// <summary>The weapon's <see cref="WeaponType"/> as a number.</summary>
    public static int GetWeaponTypeValue(int weaponId) => CfgdataProxy.WeaponAttrCfgDataGetWeaponAttrType(weaponId);

    /// <summary>
    /// The type comes from BaseGuardBattleUnitCfgData, but position and angle come from
    /// BaseGuardBattleCoordCfgData. All three are looked up by the same pair of terrain and posId.
    /// </summary>
    public static int GetBaseGuardBattleBuildingType(TerrainName terrainName, int posId) => CfgdataProxy.GetBuildingType((int)terrainName, posId);

    public static Vector3 GetBaseGuardBattleBuildingCoordPos(TerrainName terrain, int posId) => CfgdataProxy.GetCoordPos((int)terrain, posId);

    public static Vector3 GetBaseGuardBattleBuildingCoordAngle(TerrainName terrain, int posId) => CfgdataProxy.GetCoordAngle((int)terrain, posId);

    /// <summary>Seconds for which a plane trails coloured smoke.</summary>
    public static float GetColorSmokeSustain() => CfgdataProxy.MiscCfgData?.Get<float>("ColorSmokeSustain") ?? 0;

    /// <summary>
    /// The platform is not checked here; the caller chooses between this value and the iOS one.
    /// </summary>
    public static float GetAppCfgData_DfmCameraNCP_Android() => Read<float>("CfgDataCollection.AppCfgData.DfmCameraNCP_Android");

    public static float GetAppCfgData_DfmCameraNCP_iOS() => Read<float>("CfgDataCollection.AppCfgData.DfmCameraNCP_iOS");

    public static float GetAppCfgData_EnterAnimCameraNCP() => Read<float>("CfgDataCollection.AppCfgData.EnterAnimCameraNCP");

    public static float GetAppCfgData_FakeBulletMinItv() => Read<float>("CfgDataCollection.AppCfgData.FakeBulletMinItv");

    public static float GetAppCfgData_FakeBulletMaxItv() => Read<float>("CfgDataCollection.AppCfgData.FakeBulletMaxItv");

    public static int GetAppCfgData_FakeBulletRange() => Read<int>("CfgDataCollection.AppCfgData.FakeBulletRange");

    public static int GetAppCfgData_FakeBulletRandomArea() => Read<int>("CfgDataCollection.AppCfgData.FakeBulletRandomArea");

    public static bool GetAppCfgData_DisplayFakeBullet() => Read<bool>("CfgDataCollection.AppCfgData.DisplayFakeBullet");

    public static float GetAppCfgData_FakeBulletSpeed() => Read<float>("CfgDataCollection.AppCfgData.FakeBulletSpeed");

    public static int GetAppCfgData_FakeBulletCnt() => Read<int>("CfgDataCollection.AppCfgData.FakeBulletCnt");

    /// <summary>
    /// T is float, int or bool in all calls here, so T? is the plain value type and the result
    /// can't be null. CfgdataProxy.Clear has no effect on these values, because they are fetched by
    /// path each time.
    /// </summary>
    static T? Read<T>(string path) => LunoEnvManager.Inst.Env.Get<T>(path);

    /// <summary>
    /// Stops a null pack before its property is read, which would otherwise end in a
    /// NullReferenceException that says nothing about the scripts. A null property inside the pack
    /// passes through.
    /// </summary>
    static AttrPack Given(AttrPack? pack) => pack ?? throw new LuaException("The scripts gave no values for the next weapon.");
}
