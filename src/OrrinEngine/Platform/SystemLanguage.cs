namespace OrrinEngine;

/// <summary>Languages that the player's system can have. Preferences and asset keys use these names.</summary>
public enum SystemLanguage
{
    Unknown = 0,
    Chinese = 6,
    English = 10,
    French = 14,
    German = 15,
    Italian = 21,
    Japanese = 22,
    Korean = 23,
    Portuguese = 28,
    Russian = 30,
    Spanish = 34,
    Vietnamese = 39,
    ChineseSimplified = 40,
    ChineseTraditional = 41,
}
