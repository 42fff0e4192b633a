namespace OrrinEngine;

/// <summary>Languages the player's system can be set to. Preferences and asset keys hold the names.</summary>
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
