namespace Zarn;

/// <summary>Features that the player has unlocked, as the scripts know it.</summary>
public static class GameFuncMgr
{
    public static bool IsTeamUnlocked => Read(nameof(IsTeamUnlocked));

    public static bool IsNavalBattleUnlocked => Read(nameof(IsNavalBattleUnlocked));

    public static bool IsMissileGrUnlocked => Read(nameof(IsMissileGrUnlocked));

    static bool Read(string name)
    {
        var env = LunoEnvManager.Inst.Env;
        env.Run("require ('core.GameFuncMgr')");
        return env.Get<bool>($"GameFuncMgr.{name}");
    }
}
