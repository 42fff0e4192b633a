using System.Globalization;
using Zarn;
using Zarn.QX4;

/// <summary>The player's profile, converted to the game's types. Game code calls this class, not <see cref="ProfileProxy"/>.</summary>
public static class ProfileAdapter
{
    static readonly ScriptTable luaSelectPlaneManager = new("SelectPlaneManager", "core.SelectPlaneManager");

    public static LuaTable? LuaSelectPlaneManager => luaSelectPlaneManager.Table;

    public static int PlayerId => ProfileProxyCache.UserProfile_id;

    public static string? HostnameMd5 => ProfileProxyCache.UserProfile_HostNameMd5;

    public static int PlayerLevel => ProfileProxyCache.UserProfile_Level;

    public static string? PlayerNickName => ProfileProxyCache.UserProfile_UserAlias;

    public static string? PlayerUserAvatar => ProfileProxyCache.UserProfile_UserAvatar;

    public static int PlayerTeamId => ProfileProxyCache.TeamProfile_TeamId;

    public static string PlayerTeamAvatar => ProfileProxyCache.TeamProfile_TeamAvatar;

    public static string PlayerTeamName => ProfileProxyCache.TeamProfile_TeamName;

    public static bool IsPlayerInTeam => ProfileProxyCache.UserProfile_InTeam;

    /// <summary>The play tag that other players see instead of the id.</summary>
    public static string PlayerTag => TagUtils.Encode(PlayerId, 9);

    public static bool SoundOn => SoundVolume > 0;

    public static bool MusicOn => MusicVolume > 0;

    public static float SoundVolume => ProfileProxyCache.LocalSettings_SoundVolume;

    public static float MusicVolume => ProfileProxyCache.LocalSettings_MusicVolume;

    public static bool IsOpenDFM => ProfileProxyCache.LocalUserProfile_IsOpenDFM;

    public static bool IsControlPad => ProfileProxyCache.LocalUserProfile_IsControlPad;

    public static bool IsRevertY => ProfileProxyCache.LocalUserProfile_IsRevertY;

    public static bool IsEngineRoomHudOpen => ProfileProxyCache.LocalUserProfile_IsEngineRoomHudOpen;

    public static int EngineRoomRollType => ProfileProxyCache.LocalUserProfile_EngineRoomRollType;

    public static bool IsVip => Read<bool>("core.ProfileMgr", "ProfileMgr.VipProfile.IsMineVip");

    public static long SeasonVSPoint => Read<long>("core.ProfileMgr", "ProfileMgr.SeasonProfile.SeasonVSPoint");

    /// <summary>Length of the current winning streak; negative for a losing streak.</summary>
    public static long ContinuityWinOrLoseCnt => Read<int>("core.ProfileMgr", "ProfileMgr.GameEtcProfile.ContinuityWinOrLoseCnt");

    public static float BattleLimitReputationValue => Read<int>("core.ProfileMgr", "ProfileMgr.ReputationProfile.BattleReputationValue");

    /// <summary>The player's reputation, including the change in the current battle.</summary>
    public static int GetRealtimeReputation()
    {
        var gained = Read<LuaTable>("battle.BattleStatusMgr", "BattleStatusMgr.BattleResult")?.Get<object>("#reputation");
        return Convert.ToInt32(gained, CultureInfo.InvariantCulture) + Read<int>("core.ProfileMgr", "ProfileMgr.ReputationProfile.ReputationValue");
    }

    /// <summary>The mode for which groups are matched automatically.</summary>
    public static GameMode GetGroupAutoMatchGameMode() => Read<GameMode>("core.GameFuncMgr", "GameFuncMgr.GroupAutoMatch");

    public static bool GetTutorialMgrIsWork() => Read<bool>("Tutorial.TutorialMgr", "TutorialMgr.IsWork");

    public static int GetActiveWeapon(WeaponType weaponType, GameMode gameMode) => ProfileProxy.GetActiveWeapon((int)weaponType, (int)gameMode);

    public static int GetWeaponAmount(int weaponId) => ProfileProxy.GetWeaponAmount(weaponId);

    public static int GetActiveCoat(int planeId) => ProfileProxy.GetActiveCoat(planeId);

    public static List<int> GetActiveCoats(List<int> planeList) => planeList.ConvertAll(GetActiveCoat);

    public static int GetCollectionScore() => ProfileProxy.GetCollectionScore();

    public static string GetBadgeInfoJson(int planeId) => ProfileProxy.GetBadgeInfoJson(planeId);

    public static TerrainName GetLastSelectTerrain(GameMode gameMode) => (TerrainName)ProfileProxy.GetLastSelectTerrain((int)gameMode);

    /// <summary>The duration of a battle in seconds.</summary>
    public static int GetGameTime(GameMode gameMode) => CfgdataProxy.GetGameTime((int)gameMode);

    /// <summary>The duration of a battle that the player chose last, in seconds.</summary>
    public static int GetLastSelectGameTime(GameMode gameMode) => ProfileProxy.LocalUserProfile_GetInt("LastSelectGameTime", GetGameTime(gameMode));

    public static string GetWeaponJson(int activeMissile, int activeMissileGr, int activeCannon, int activeDecoy) =>
        CfgdataProxy.GetWeaponJson(activeMissile, activeMissileGr, activeCannon, activeDecoy);

    public static void SetDoubleClickSwitchCloseUp(int value) => ProfileProxy.SetInt("DoubleClickSwitchCloseUp", value);

    /// <summary>The planes that the player takes into a battle.</summary>
    public static List<int> GetSelectPlaneList(GameMode gameMode, int roomLevel) => GetSelectPlaneList_Lua(gameMode, 0, roomLevel);

    /// <inheritdoc cref="GetSelectPlaneList"/>
    public static List<int> GetSelectPlaneList_Lua(GameMode gameMode, int missionId, int roomLevel) =>
        CanChoose("GetPlaneList") ? luaSelectPlaneManager.Ask<GameMode, int, int, List<int>>("GetPlaneList", gameMode, missionId, roomLevel) : [];

    public static List<int> GetWingPlaneList_Lua(GameMode gameMode, int roomLevel) =>
        CanChoose("GetWingPlaneList") ? luaSelectPlaneManager.Ask<GameMode, int, List<int>>("GetWingPlaneList", gameMode, roomLevel) : [];

    /// <summary>The planes that defend or attack a city; empty if the scripts don't know.</summary>
    public static List<int> GetGWARSelectPlanes(int cityId, bool isAttacker) =>
        luaSelectPlaneManager.Table is { } planes && planes.Get<Func<LuaTable, int, bool, List<int>>>("GetGWARSelectPlanes") is { } choose
            ? choose(planes, cityId, isAttacker)
            : [];

    public static void TakeSnapshot() => LunoEnvManager.Inst.Env.Run("UserProfile:TakeSnapshot()");

    /// <summary>Tells the loading scene which scene to load next.</summary>
    public static void SetLevel3NextLevel(string nextLevel)
    {
        var env = LunoEnvManager.Inst.Env;
        env.Set("_Level3.FromLevel", Scenes.Active.Name);
        env.Set("_Level3.NextLevel", nextLevel);
    }

    /// <summary>Does nothing: the scripts save their profile themselves, and the engine saves the preferences when the window loses focus or closes.</summary>
    public static void SaveLocalUserProfile() { }

    /// <summary>Reads a value from a script's tables. It follows the path each time, since scripts may replace the tables on it.</summary>
    static T? Read<T>(string module, string path)
    {
        var env = LunoEnvManager.Inst.Env;
        env.Run($"require('{module}')");
        return env.Get<T>(path);
    }

    static bool CanChoose(string function)
    {
        if (luaSelectPlaneManager.Has(function)) return true;
        if (luaSelectPlaneManager.Table == null) Debugger.LogError("============= 没拿到 LuaSelectPlaneManager 对象 =============");
        Debugger.LogError($"============= 没拿到 {function} 函数 =============");
        return false;
    }
}
