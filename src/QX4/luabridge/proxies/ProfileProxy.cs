/// <summary>The player's profile as the scripts keep it, area by area.</summary>
public static class ProfileProxy
{
    public static readonly ScriptTable Prefas = Area("LocalUserProfile.Prefs");
    public static readonly ScriptTable LocalUserProfile = Area("LocalUserProfile");
    public static readonly ScriptTable WeaponProfile = Area("WeaponProfile");
    public static readonly ScriptTable CoatProfile = Area("CoatProfile");
    public static readonly ScriptTable EquipmentProfile = Area("EquipmentProfile");
    public static readonly ScriptTable TechProfile = Area("TechnologyProfile");
    public static readonly ScriptTable TeamStrategyProfile = Area("TeamStrategyProfile");
    public static readonly ScriptTable PremiumProfile = Area("PremiumProfile");
    public static readonly ScriptTable BadgeProfile = Area("BadgeProfile");
    public static readonly ScriptTable DiplomacyProfile = Area("DiplomacyProfile");
    public static readonly ScriptTable TerritoryProfile = Area("TerritoryProfile");
    public static readonly ScriptTable FriendSysProfile = Area("FriendSysProfile");
    public static readonly ScriptTable TeamProfile = Area("TeamProfile");
    public static readonly ScriptTable WelfareSquadProfile = Area("WelfareSquadProfile");

    static readonly ScriptTable[] cleared =
    [
        Prefas, LocalUserProfile, WeaponProfile, CoatProfile, EquipmentProfile, TechProfile, TeamStrategyProfile, PremiumProfile, BadgeProfile,
        DiplomacyProfile, TerritoryProfile, FriendSysProfile, TeamProfile,
    ];

    public static List<string>? TerritoryProfileRawData => TerritoryProfile.Value<List<string>>("rawTerritoryData");

    /// <summary>For scripts that replaced their tables: all but the welfare squad is looked up anew.</summary>
    public static void Clear() => Array.ForEach(cleared, table => table.Clear());

    public static bool IsInTutorialController() => LunoEnvManager.Inst.Env.Get<LuaTable>("TutorialController") != null;

    public static void SetInt(string key, int val) => Prefas.Tell("SetInt", key, val);

    public static int LocalUserProfile_GetInt(string key, int defaultVal) => LocalUserProfile.Ask<string, int, int>("GetInt", key, defaultVal);

    public static bool LocalUserProfileGetBool(string key, bool defaultVal) => LocalUserProfile.Ask<string, bool, bool>("GetBool", key, defaultVal);

    public static int GetLastSelectTerrain(int gameMode) => LocalUserProfile.Ask<int, int>("GetLastSelectTerrain", gameMode);

    public static int GetActiveWeapon(int wType, int gameMode) => LocalUserProfile.Ask<int, int, int>("GetActiveWeapon", wType, gameMode);

    public static int GetWeaponAmount(int weaponId) => WeaponProfile.Ask<int, int>("GetAmount", weaponId);

    public static int GetActiveCoat(int planeId) => CoatProfile.Ask<int, int>("GetActiveCoat", planeId);

    public static int GetCollectionScore() => CoatProfile.Ask<int>("GetCollectionScore");

    public static string GetEquipmentJson(List<int> planeList, int gameMode) =>
        EquipmentProfile.Ask<List<int>, int, string>("PruneJsonContent", planeList, gameMode);

    public static string GetTechJson(List<int> planeList, int gameMode) => TechProfile.Ask<List<int>, int, string>("PruneJsonContent", planeList, gameMode);

    public static string GetTeamStrategyJson() => TeamStrategyProfile.Ask<string>("GetTeamStrategyJson");

    public static string GetPremiumJson() => PremiumProfile.Ask<string>("GetPremiumJson");

    public static string GetBadgeInfoJson(int planeId) => BadgeProfile.Ask<int, string>("GetBadgeInfoJson", planeId);

    public static string GetBadgesJson(List<int> planeList) => BadgeProfile.Ask<List<int>, string>("GetBadgesJson", planeList);

    /// <summary>0 without an alliance.</summary>
    public static int GetAllianceTeamId() => DiplomacyProfile.Has("GetAllianceTeamId") ? DiplomacyProfile.Ask<int>("GetAllianceTeamId") : 0;

    public static bool IsInBlackList(int playerId) => FriendSysProfile.Has("IsInBlackList") && FriendSysProfile.Ask<int, bool>("IsInBlackList", playerId);

    /// <summary>When a player joined the team, in seconds since 1970; 0 when that isn't known.</summary>
    public static long GetJoinTime(int playerId) => TeamProfile.Has("GetJoinTime") ? TeamProfile.Ask<int, long>("GetJoinTime", playerId) : 0;

    public static bool HasJoinedOtherWelfareSquad() => WelfareSquadProfile.Ask<bool>("HasJoinedOtherSquad");

    public static bool IsMySquadLocked() => WelfareSquadProfile.Ask<bool>("IsMySquadLocked");

    public static int[] GetWelfareSquadPendingArray() => WelfareSquadProfile.Ask<int[]>("GetPendingIds");

    public static int[] GetWelfareSquadInviterArray() => WelfareSquadProfile.Ask<int[]>("GetInviterIds");

    static ScriptTable Area(string name) => new("ProfileMgr." + name, "core.ProfileMgr");
}
