/// <summary>The untyped calls to the player's profile in the scripts. Game code uses <see cref="ProfileAdapter"/>.</summary>
public static partial class ProfileProxy
{
    /// <summary>
    /// Creating these objects runs no Lua: each only remembers how to find its table, and the
    /// search happens on first use. The path may have several steps, so this one leads to
    /// ProfileMgr.LocalUserProfile.Prefs, a table inside the next one.
    /// </summary>
    static readonly ScriptTable prefs = Area("LocalUserProfile.Prefs");
    static readonly ScriptTable localUserProfile = Area("LocalUserProfile");
    static readonly ScriptTable weaponProfile = Area("WeaponProfile");
    static readonly ScriptTable coatProfile = Area("CoatProfile");
    static readonly ScriptTable equipmentProfile = Area("EquipmentProfile");
    /// <summary>
    /// The string is the name in the scripts and differs from the field's name. It must match the
    /// scripts exactly, or the table counts as missing.
    /// </summary>
    static readonly ScriptTable techProfile = Area("TechnologyProfile");
    static readonly ScriptTable teamStrategyProfile = Area("TeamStrategyProfile");
    static readonly ScriptTable premiumProfile = Area("PremiumProfile");
    static readonly ScriptTable badgeProfile = Area("BadgeProfile");
    static readonly ScriptTable diplomacyProfile = Area("DiplomacyProfile");
    static readonly ScriptTable territoryProfile = Area("TerritoryProfile");
    static readonly ScriptTable friendSysProfile = Area("FriendSysProfile");
    static readonly ScriptTable teamProfile = Area("TeamProfile");
    static readonly ScriptTable welfareSquadProfile = Area("WelfareSquadProfile");

    /// <summary>
    /// Must stay below the fields it lists and in the same file: static initializers run in textual
    /// order, so an array placed above them would be filled with nulls. A new table has to be added
    /// here too, or Clear leaves its old version in use.
    /// </summary>
    static readonly ScriptTable[] cleared =
    [
        prefs, localUserProfile, weaponProfile, coatProfile, equipmentProfile, techProfile, teamStrategyProfile, premiumProfile, badgeProfile,
        diplomacyProfile, territoryProfile, friendSysProfile, teamProfile,
    ];

    /// <summary>
    /// Only the table is cached; the field is read again on each access, so a list that the scripts
    /// have replaced is seen at once. Null if the table or the field is missing.
    /// </summary>
    public static List<string>? TerritoryProfileRawData => territoryProfile.Value<List<string>>("rawTerritoryData");

    /// <summary>Looks up all tables again except for the welfare squad. Scripts call it after replacing their tables.</summary>
    public static void Clear() => Array.ForEach(cleared, table => table.Clear());

    /// <summary>
    /// Tests only whether the global table exists. The result isn't cached, so it follows the
    /// scripts as they set or remove the global.
    /// </summary>
    public static bool IsInTutorialController() => LunoEnvManager.Inst.Env.Get<LuaTable>("TutorialController") != null;

    /// <summary>
    /// Tell finds the function and passes the table before the arguments, so
    /// SetInt("DoubleClickSwitchCloseUp", 1) acts like Prefs:SetInt("DoubleClickSwitchCloseUp", 1)
    /// in Lua. It throws LuaException if the table or the function is missing.
    /// </summary>
    public static void SetInt(string key, int val) => prefs.Tell("SetInt", key, val);

    /// <summary>
    /// The default covers only what the script's GetInt makes of it, such as an unknown key. A
    /// missing table or function still throws.
    /// </summary>
    public static int LocalUserProfile_GetInt(string key, int defaultVal) => localUserProfile.Ask<string, int, int>("GetInt", key, defaultVal);

    public static bool LocalUserProfileGetBool(string key, bool defaultVal) => localUserProfile.Ask<string, bool, bool>("GetBool", key, defaultVal);

    /// <summary>
    /// Enums cross to Lua as plain integers; ProfileAdapter casts the mode before the call and the
    /// result back to TerrainName.
    /// </summary>
    public static int GetLastSelectTerrain(int gameMode) => localUserProfile.Ask<int, int>("GetLastSelectTerrain", gameMode);

    public static int GetActiveWeapon(int wType, int gameMode) => localUserProfile.Ask<int, int, int>("GetActiveWeapon", wType, gameMode);

    public static int GetWeaponAmount(int weaponId) => weaponProfile.Ask<int, int>("GetAmount", weaponId);

    public static int GetActiveCoat(int planeId) => coatProfile.Ask<int, int>("GetActiveCoat", planeId);

    public static int GetCollectionScore() => coatProfile.Ask<int>("GetCollectionScore");

    public static string GetEquipmentJson(List<int> planeList, int gameMode) =>
        equipmentProfile.Ask<List<int>, int, string>("PruneJsonContent", planeList, gameMode);

    public static string GetTechJson(List<int> planeList, int gameMode) => techProfile.Ask<List<int>, int, string>("PruneJsonContent", planeList, gameMode);

    public static string GetTeamStrategyJson() => teamStrategyProfile.Ask<string>("GetTeamStrategyJson");

    public static string GetPremiumJson() => premiumProfile.Ask<string>("GetPremiumJson");

    public static string GetBadgeInfoJson(int planeId) => badgeProfile.Ask<int, string>("GetBadgeInfoJson", planeId);

    public static string GetBadgesJson(List<int> planeList) => badgeProfile.Ask<List<int>, string>("GetBadgesJson", planeList);

    /// <summary>The team id of the player's alliance; 0 if there is none.</summary>
    public static int GetAllianceTeamId() => diplomacyProfile.Has("GetAllianceTeamId") ? diplomacyProfile.Ask<int>("GetAllianceTeamId") : 0;

    /// <summary>
    /// Has comes first because Ask throws if something is missing. Without the table or the
    /// function, the result is false and Ask isn't reached.
    /// </summary>
    public static bool IsInBlackList(int playerId) => friendSysProfile.Has("IsInBlackList") && friendSysProfile.Ask<int, bool>("IsInBlackList", playerId);

    /// <summary>The time at which a player joined the team, in seconds since 1970; 0 if it is unknown.</summary>
    public static long GetJoinTime(int playerId) => teamProfile.Has("GetJoinTime") ? teamProfile.Ask<int, long>("GetJoinTime", playerId) : 0;

    /// <summary>
    /// The welfare squad calls have no Has check, so a missing table or function throws
    /// LuaException.
    /// </summary>
    public static bool HasJoinedOtherWelfareSquad() => welfareSquadProfile.Ask<bool>("HasJoinedOtherSquad");

    public static bool IsMySquadLocked() => welfareSquadProfile.Ask<bool>("IsMySquadLocked");

    public static int[] GetWelfareSquadPendingArray() => welfareSquadProfile.Ask<int[]>("GetPendingIds");

    public static int[] GetWelfareSquadInviterArray() => welfareSquadProfile.Ask<int[]>("GetInviterIds");

    /// <summary>
    /// Builds the full path and names the module to require before the search, since the path can't
    /// be followed until the global ProfileMgr exists. Area("CoatProfile") gives
    /// "ProfileMgr.CoatProfile". Repeating the require is cheap, because Lua runs a loaded module
    /// only once.
    /// </summary>
    static ScriptTable Area(string name) => new("ProfileMgr." + name, "core.ProfileMgr");
}
