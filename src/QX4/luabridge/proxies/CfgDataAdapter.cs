using Zarn;
using Zarn.QX4;

/// <summary>What battles, models and interface ask of the scripts' config tables.</summary>
public static class CfgDataAdapter
{
    static readonly ScriptTable appCfgData = new("CfgDataCollection.AppCfgData");

    public static string GetMissilePrefabPathWithPlaneName(int planeId, string missileName) =>
        CfgdataProxy.GetMissilePrefabPathWithPlaneName(planeId, missileName);

    public static string GetPlanePrefabName(int planeId) => CfgdataProxy.GetPlanePrefabName(planeId);

    public static string GetPlaneMaterialName(int coatId) => CfgdataProxy.PlaneMiscCfgDataGetPlaneMaterialName(coatId);

    public static string GetPlaneJLRenderName(string matName) => CfgdataProxy.PlaneMiscCfgDataGetPlaneJLRenderName(matName);

    public static Vector3 GetPlaneEngineFlamePosition(int planeId) => CfgdataProxy.GetPlaneEngineFlamePosition(planeId);

    public static Vector3 GetPlaneEngineFlameScale(int planeId) => CfgdataProxy.GetPlaneEngineFlameScale(planeId);

    public static string? GetWeaponId2Name(int missileId) => CfgdataProxy.PlaneMiscCfgDataGetWeaponId2Name(missileId);

    public static bool IsFreeWeapon(int weaponId) => CfgdataProxy.IsFreeWeapon(weaponId);

    public static MissileProperty? SwitchToNextAirMissile(int planeId, int lastMissileId) =>
        Given(CfgdataProxy.SwitchAirMissile(planeId, lastMissileId)).MissileProperty;

    public static MissileProperty? SwitchToNextGroundMissile(int planeId, int lastMissileId) =>
        Given(CfgdataProxy.SwitchGroundMissile(planeId, lastMissileId)).MissileGrProperty;

    public static CannonProperty? SwitchToNextCannon(int planeId, int lastCannonId) => Given(CfgdataProxy.SwitchCannon(planeId, lastCannonId)).CannonProperty;

    public static DecoyProperty? SwitchToNextDecoy(int planeId, int lastDecoyId) => Given(CfgdataProxy.SwitchDecoy(planeId, lastDecoyId)).DecoyProperty;

    public static int GetSwitchWeaponId(WeaponType type, int currentId) => CfgdataProxy.GetSwitchWeaponId((int)type, currentId);

    public static float GetPlaneParameterAttrValue(int planeId, ParameterType parameterType) => CfgdataProxy.GetAttrValue(planeId, (int)parameterType);

    /// <summary>"Agility", "Defense", "Attack" or "Blance".</summary>
    public static string GetPlaneNatureStr(int planeId) => CfgdataProxy.GetPlaneParamNatureStr(planeId);

    public static float GetAIPlaneAttrValueOrDefault(int aiID, ParameterType parameterType) =>
        CfgdataProxy.GetAIPlaneAttrValueOrDefault(aiID, (int)parameterType);

    /// <summary>Seconds.</summary>
    public static int GetGameOverTime(GameMode gameMode) => CfgdataProxy.GetGameOverTime((int)gameMode);

    public static int GetDefaultCoat(int planeId) => CfgdataProxy.CoatCfgDataGetDefaultCoat(planeId);

    public static bool CoatCfgDataIsSuitCoat(int planeId, int coatId) => CfgdataProxy.CoatCfgDataIsSuitCoat(planeId, coatId);

    /// <summary>A <see cref="WeaponType"/> as a number.</summary>
    public static int GetWeaponTypeValue(int weaponId) => CfgdataProxy.WeaponAttrCfgDataGetWeaponAttrType(weaponId);

    public static int GetBaseGuardBattleBuildingType(TerrainName terrainName, int posId) => CfgdataProxy.GetBuildingType((int)terrainName, posId);

    public static Vector3 GetBaseGuardBattleBuildingCoordPos(TerrainName terrain, int posId) => CfgdataProxy.GetCoordPos((int)terrain, posId);

    public static Vector3 GetBaseGuardBattleBuildingCoordAngle(TerrainName terrain, int posId) => CfgdataProxy.GetCoordAngle((int)terrain, posId);

    /// <summary>Seconds for which a plane trails coloured smoke.</summary>
    public static float GetColorSmokeSustain() => CfgdataProxy.MiscCfgData.Value<float>("ColorSmokeSustain");

    public static float GetAppCfgData_DfmCameraNCP_Android() => appCfgData.Value<float>("DfmCameraNCP_Android");

    public static float GetAppCfgData_DfmCameraNCP_iOS() => appCfgData.Value<float>("DfmCameraNCP_iOS");

    public static float GetAppCfgData_EnterAnimCameraNCP() => appCfgData.Value<float>("EnterAnimCameraNCP");

    public static float GetAppCfgData_FakeBulletMinItv() => appCfgData.Value<float>("FakeBulletMinItv");

    public static float GetAppCfgData_FakeBulletMaxItv() => appCfgData.Value<float>("FakeBulletMaxItv");

    public static int GetAppCfgData_FakeBulletRange() => appCfgData.Value<int>("FakeBulletRange");

    public static int GetAppCfgData_FakeBulletRandomArea() => appCfgData.Value<int>("FakeBulletRandomArea");

    public static bool GetAppCfgData_DisplayFakeBullet() => appCfgData.Value<bool>("DisplayFakeBullet");

    public static float GetAppCfgData_FakeBulletSpeed() => appCfgData.Value<float>("FakeBulletSpeed");

    public static int GetAppCfgData_FakeBulletCnt() => appCfgData.Value<int>("FakeBulletCnt");

    static AttrPack Given(AttrPack? pack) => pack ?? throw new LuaException("The scripts gave no values for the next weapon.");
}
