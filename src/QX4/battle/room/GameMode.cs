namespace Zarn.QX4;

/// <summary>The kind of a battle. Solo modes are below 100, room modes below 200, territory modes 300 to 302.</summary>
public enum GameMode
{
    SURVIVAL = 0,
    BOSS = 1,
    DUEL = 2,
    CANNON_ONLY = 3,
    SCUFFLE = 4,
    LEVEL_RACE = 5,
    LEVEL_RACE_X2 = 6,
    LABS_NAVAL_BATTLE = 7,
    TUTORIAL = 8,
    NEXO_VER_QuickMatch = 9,

    NEXO_VER_1V1 = 100,
    NEXO_VER_2V2 = 101,
    NEXO_VER_3V3 = 102,
    NEXO_VER_4V4 = 103,
    NEXO_VER_5V5 = 104,
    NEXO_ACT_BDB = 105, // base defence: each side has buildings to protect
    NEXO_ACT_CFB = 106, // capture the flag
    NEXO_ACT_TSC = 107, // team fight in rounds, with one plane a round
    NEXO_ACT_SC = 108, // everybody against everybody with one life: the last one flying wins
    NEXO_ACT_MELEE = 109, // everybody against everybody with endless lives
    NEXO_FREE_FLIGHT = 110,
    NEXO_PRACTICE_1V1 = 111,
    NEXO_PRACTICE_4V4 = 112,
    NEXO_AirIntercept = 113,
    NEXO_ESCORTAIRBUS = 114,
    NEXO_PRACTICE_2V2 = 199,

    NULL = 200,

    Territory_City = 300,
    Territory_Trade = 301,
    Territory_AirRaid = 302,

    Demo_AI_CFB = 1001, // capture the flag
    Demo_AI_Melee4v4 = 1002,
    Demo_BDB = 1003, // base defence
    Demo_AI = 1004,
    Demo_Camera = 1005,
    VideoClip = 1006,
    CareerN = 1007, // ring course
    CareerR = 1008, // take-off and landing
}
