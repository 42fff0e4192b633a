namespace Zarn;

/// <summary>The features that the player has unlocked, according to the scripts.</summary>
public static class GameFuncMgr
{
    static readonly ScriptTable script = new("GameFuncMgr", "core.GameFuncMgr");

    public static bool IsTeamUnlocked => script.Value<bool>("IsTeamUnlocked");

    public static bool IsNavalBattleUnlocked => script.Value<bool>("IsNavalBattleUnlocked");

    public static bool IsMissileGrUnlocked => script.Value<bool>("IsMissileGrUnlocked");
}
