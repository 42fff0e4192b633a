namespace Zarn;

/// <summary>The battle's way to its page, which is a script.</summary>
public partial class BattleUIAgent : MonoSingleton<BattleUIAgent>
{
    /// <summary>Shows the page.</summary>
    public static void BringInHUD() => LunoEnvManager.Inst.Env.Run("luaPageMgr:ShowBasePage('HUDPage')");

    /// <summary>Hides the page.</summary>
    public static void BringOutHUD() => LunoEnvManager.Inst.Env.Run("luaPageMgr:Hide('HUDPage')");

    protected override void Construct() { }

    protected override void Release() { }
}
