using static Zarn.QX4.GameMode;

namespace Zarn.QX4;

/// <summary>Properties that depend only on the game mode.</summary>
public static class GameModeHelper
{
    /// <summary>True if the mode is played in a room. Unnamed numbers in the range count too.</summary>
    public static bool IsOnlineMode(GameMode mode) => mode is >= NEXO_VER_1V1 and <= NEXO_PRACTICE_2V2 || IsTerritoryMode(mode);

    public static bool IsTerritoryMode(GameMode mode) => mode is Territory_City or Territory_Trade or Territory_AirRaid;

    public static bool IsPVPMode(GameMode mode) => mode is >= NEXO_VER_1V1 and <= NEXO_VER_5V5;

    public static bool IsActMode(GameMode mode) => mode is >= NEXO_ACT_BDB and <= NEXO_ACT_MELEE;

    /// <summary>True if a group can enter the mode together.</summary>
    [PublicApi]
    public static bool ModeCanTeam(GameMode mode) =>
        mode is (>= NEXO_VER_2V2 and <= NEXO_ACT_TSC) or NEXO_FREE_FLIGHT || IsPracticeMode(mode);

    public static bool ModeCanWatching(GameMode mode) => mode is >= NEXO_VER_2V2 and <= NEXO_VER_5V5;

    /// <summary>True if planes carry ground missiles.</summary>
    public static bool MissileGrEnableMode(GameMode mode) =>
        mode is LABS_NAVAL_BATTLE or NEXO_FREE_FLIGHT or NEXO_ESCORTAIRBUS || IsBaseDefenseBattle(mode) || IsCareerBranchMode(mode);

    public static bool IsCareerBranchMode(GameMode mode) => mode is CareerN or CareerR;

    [PublicApi]
    public static bool IsCareerMode(GameMode mode) => mode is (>= BOSS and <= SCUFFLE) || IsCareerBranchMode(mode);

    [PublicApi]
    public static bool CannonOnlyMode(GameMode mode) => mode is CANNON_ONLY;

    [PublicApi]
    public static bool IsFreeMode(GameMode mode) => mode is NEXO_FREE_FLIGHT || IsPracticeMode(mode);

    public static bool IsCampMode(GameMode mode) => !IsNullCampMode(mode);

    /// <summary>True if there are no camps: everybody fights alone.</summary>
    public static bool IsNullCampMode(GameMode mode) => mode is SCUFFLE or NEXO_ACT_SC or NEXO_ACT_MELEE;

    public static bool IsCampaignMode(GameMode mode) => mode is NEXO_AirIntercept or NEXO_ESCORTAIRBUS;

    public static bool IsPracticeMode(GameMode mode) => mode is NEXO_PRACTICE_1V1 or NEXO_PRACTICE_2V2 or NEXO_PRACTICE_4V4;

    public static bool IsTimeLimitMode(GameMode mode) => mode
        is DUEL or SCUFFLE or LEVEL_RACE or LEVEL_RACE_X2 or (>= NEXO_VER_1V1 and <= NEXO_ACT_MELEE)
        || IsPracticeMode(mode) || IsCampaignMode(mode) || IsTerritoryMode(mode);

    /// <summary>True if players may leave before the end.</summary>
    [PublicApi]
    public static bool CanExitMode(GameMode mode) => !IsOnlineMode(mode) || mode is NEXO_FREE_FLIGHT || IsCampaignMode(mode);

    public static bool IsMultiLife(GameMode mode) =>
        mode is LEVEL_RACE or LABS_NAVAL_BATTLE || IsPVPMode(mode) || IsPracticeMode(mode) || IsCampaignMode(mode) || IsTerritoryMode(mode);

    [PublicApi]
    public static bool DisplayColorSmokeMode(GameMode mode) => mode is NEXO_FREE_FLIGHT || IsCareerBranchMode(mode);

    public static bool IsBaseDefenseBattle(GameMode mode) => mode is NEXO_ACT_BDB or Demo_BDB;

    /// <summary>True if the battle starts with an animation of the planes' entry.</summary>
    [PublicApi]
    public static bool IsStartBattleEnterAni(GameMode mode) =>
        mode is NEXO_VER_2V2 or NEXO_VER_4V4 or (>= NEXO_ACT_BDB and <= NEXO_ACT_TSC) or NEXO_PRACTICE_4V4 or NEXO_PRACTICE_2V2 || IsTerritoryMode(mode);

    /// <summary>True if all players are enemies, whatever their camps.</summary>
    public static bool IsMeleeMode(GameMode mode) => mode is SCUFFLE or NEXO_ACT_MELEE or Demo_AI_Melee4v4;

    /// <summary>The number of players in a full room.</summary>
    public static int GetPlayerCount(GameMode mode) => mode switch
    {
        >= NEXO_VER_1V1 and <= NEXO_VER_5V5 => 2 * GetSingleCampPlayerCnt(mode),
        (>= NEXO_ACT_BDB and <= NEXO_ACT_MELEE) or NEXO_PRACTICE_4V4 or Territory_City or Territory_Trade => 8,
        NEXO_FREE_FLIGHT => 6,
        NEXO_PRACTICE_2V2 => 4,
        NEXO_PRACTICE_1V1 or NEXO_AirIntercept or NEXO_ESCORTAIRBUS or Territory_AirRaid => 2,
        _ => IsOnlineMode(mode) ? 0 : 1,
    };

    public static int GetSingleCampPlayerCnt(GameMode mode) => mode switch
    {
        >= NEXO_VER_1V1 and <= NEXO_VER_5V5 => mode - NEXO_VER_1V1 + 1,
        (>= NEXO_ACT_BDB and <= NEXO_ACT_TSC) or NEXO_PRACTICE_4V4 or Territory_City or Territory_Trade => 4,
        (>= NEXO_ACT_SC and <= NEXO_PRACTICE_1V1) or Territory_AirRaid => 1,
        NEXO_PRACTICE_2V2 => 2,
        _ => IsOnlineMode(mode) ? 0 : 1,
    };

    /// <summary>The largest group that can enter together; 0 if groups can't.</summary>
    [PublicApi]
    public static int GetGroupMaxPlayerCount(GameMode mode) => mode switch
    {
        >= NEXO_VER_1V1 and <= NEXO_ACT_MELEE => GetSingleCampPlayerCnt(mode),
        NEXO_FREE_FLIGHT => 6,
        _ => IsPracticeMode(mode) ? GetPlayerCount(mode) : 0,
    };

    [PublicApi]
    public static int GetGroupQueryLimit(GameMode mode) => mode is NEXO_ACT_SC or NEXO_ACT_MELEE ? 7 : 1;

    /// <summary>The score that ends a battle.</summary>
    public static int GetMaxScore(GameMode mode) => mode switch
    {
        >= NEXO_VER_1V1 and <= NEXO_VER_5V5 => 3 * GetSingleCampPlayerCnt(mode),
        NEXO_ACT_BDB => 6,
        NEXO_ACT_TSC => 4,
        Territory_City or Territory_Trade => 12,
        _ => 3,
    };

    public static int GetPracticeMaxScore(int enemyCount) => 3 * enemyCount;

    /// <summary>Converts a number to a game mode, for scripts.</summary>
    [PublicApi]
    public static GameMode GetGameMode(int value) => (GameMode)value;
}
