/// <remarks>The cached Lua tables, and the cached function behind each operation. What the scripts lack is null.</remarks>
public static partial class ProfileProxy
{
    /// <summary>
    /// Tables in these properties are found on first access and kept until ProfileProxy.Clear,
    /// ScriptTable.ClearAll or a new Lua environment. A null result isn't kept, so the next access
    /// searches again. Don't store the returned table for long, since the scripts may replace it.
    /// </summary>
    public static LuaTable? Prefas => prefs.Table;

    public static LuaTable? LocalUserProfile => localUserProfile.Table;

    public static LuaTable? WeaponProfile => weaponProfile.Table;

    public static LuaTable? CoatProfile => coatProfile.Table;

    public static LuaTable? EquipmentProfile => equipmentProfile.Table;

    public static LuaTable? TechProfile => techProfile.Table;

    public static LuaTable? TeamStrategyProfile => teamStrategyProfile.Table;

    public static LuaTable? PremiumProfile => premiumProfile.Table;

    public static LuaTable? BadgeProfile => badgeProfile.Table;

    public static LuaTable? DiplomacyProfile => diplomacyProfile.Table;

    public static LuaTable? TerritoryProfile => territoryProfile.Table;

    public static LuaTable? FriendSysProfile => friendSysProfile.Table;

    public static LuaTable? TeamProfile => teamProfile.Table;

    /// <summary>
    /// Clear leaves this table out, so it stays the same object until the environment changes or
    /// ScriptTable.ClearAll runs.
    /// </summary>
    public static LuaTable? WelfareSquadProfile => welfareSquadProfile.Table;

    /// <summary>
    /// The caller must pass the table itself as the first argument, here Prefas. Only a missing
    /// function gives null; if the table is missing, Optional throws LuaException, and that holds
    /// for the delegate properties below too. The delegate type matches the one that SetInt uses,
    /// so both share one cache entry.
    /// </summary>
    public static Action<LuaTable, string, int>? SetIntFunc => prefs.Optional<Action<LuaTable, string, int>>("SetInt");

    /// <summary>
    /// The last argument is the default value. It goes to the script, which decides when to return
    /// it.
    /// </summary>
    public static Func<LuaTable, string, int, int>? LocalUserProfile_GetIntFunc => localUserProfile.Optional<Func<LuaTable, string, int, int>>("GetInt");

    public static Func<LuaTable, string, bool, bool>? LocalUserProfileGetBoolFunc => localUserProfile.Optional<Func<LuaTable, string, bool, bool>>("GetBool");

    public static Func<LuaTable, int, int>? GetLastSelectTerrainFunc => localUserProfile.Optional<Func<LuaTable, int, int>>("GetLastSelectTerrain");

    public static Func<LuaTable, int, int, int>? GetActiveWeaponFunc => localUserProfile.Optional<Func<LuaTable, int, int, int>>("GetActiveWeapon");

    public static Func<LuaTable, int, int>? GetWeaponAmountFunc => weaponProfile.Optional<Func<LuaTable, int, int>>("GetAmount");

    public static Func<LuaTable, int, int>? GetActiveCoatFunc => coatProfile.Optional<Func<LuaTable, int, int>>("GetActiveCoat");

    public static Func<LuaTable, int>? GetCollectionScoreFunc => coatProfile.Optional<Func<LuaTable, int>>("GetCollectionScore");

    /// <summary>
    /// Equipment and technology both have a function called PruneJsonContent. The two don't
    /// collide, because each ScriptTable has its own function cache.
    /// </summary>
    public static Func<LuaTable, List<int>, int, string>? GetEquipmentJsonFunc =>
        equipmentProfile.Optional<Func<LuaTable, List<int>, int, string>>("PruneJsonContent");

    public static Func<LuaTable, List<int>, int, string>? GetTechJsonFunc => techProfile.Optional<Func<LuaTable, List<int>, int, string>>("PruneJsonContent");

    public static Func<LuaTable, string>? GetTeamStrategyJsonFunc => teamStrategyProfile.Optional<Func<LuaTable, string>>("GetTeamStrategyJson");

    public static Func<LuaTable, string>? GetPremiumJsonFunc => premiumProfile.Optional<Func<LuaTable, string>>("GetPremiumJson");

    public static Func<LuaTable, int, string>? GetBadgeInfoJsonFunc => badgeProfile.Optional<Func<LuaTable, int, string>>("GetBadgeInfoJson");

    public static Func<LuaTable, List<int>, string>? GetBadgesJsonFunc => badgeProfile.Optional<Func<LuaTable, List<int>, string>>("GetBadgesJson");

    /// <summary>
    /// Callers must handle null and LuaException themselves here, whereas GetAllianceTeamId checks
    /// with Has first and returns 0 in both cases.
    /// </summary>
    public static Func<LuaTable, int>? GetAllianceTeamIdFunc => diplomacyProfile.Optional<Func<LuaTable, int>>("GetAllianceTeamId");

    public static Func<LuaTable, int, bool>? IsInBlackListFunc => friendSysProfile.Optional<Func<LuaTable, int, bool>>("IsInBlackList");

    public static Func<LuaTable, int, long>? GetJoinTimeFunc => teamProfile.Optional<Func<LuaTable, int, long>>("GetJoinTime");

    public static Func<LuaTable, bool>? HasJoinedOtherWelfareSquadFunc => welfareSquadProfile.Optional<Func<LuaTable, bool>>("HasJoinedOtherSquad");

    public static Func<LuaTable, bool>? IsMySquadLockedFunc => welfareSquadProfile.Optional<Func<LuaTable, bool>>("IsMySquadLocked");

    /// <summary>
    /// The script's function is named GetPendingIds. A rename on either side must keep the string
    /// equal to the script's name, as the compiler can't check it.
    /// </summary>
    public static Func<LuaTable, int[]>? GetWelfareSquadPendingArrayFunc => welfareSquadProfile.Optional<Func<LuaTable, int[]>>("GetPendingIds");

    public static Func<LuaTable, int[]>? GetWelfareSquadInviterArrayFunc => welfareSquadProfile.Optional<Func<LuaTable, int[]>>("GetInviterIds");
}
