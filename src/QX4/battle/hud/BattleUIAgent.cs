namespace Zarn;

/// <summary>The battle's way to its page, which is a script. Without the page nothing happens.</summary>
public partial class BattleUIAgent : MonoSingleton<BattleUIAgent>
{
    public delegate void DelTabBoolFunc(LuaTable table, bool value);

    /// <summary>The page's own object, while there is one. Asked for each time: scripts may have made the page anew.</summary>
    public LuaTable? HUD
    {
        get
        {
            var pages = Env.Get<LuaTable>("luaPageMgr");
            return pages?.Get<Func<LuaTable, string, LuaTable?>>("GetPage")?.Invoke(pages, "HUDPage");
        }
    }

    public DelTabBoolFunc? HudEnableEnergyAnim => HUD?.Get<DelTabBoolFunc>(nameof(EnableEnergyAnim));

    static LuaEnv Env => LunoEnvManager.Inst.Env;

    /// <summary>Shows the page.</summary>
    public static void BringInHUD() => Env.Run("luaPageMgr:ShowBasePage('HUDPage')");

    /// <summary>Hides the page.</summary>
    public static void BringOutHUD() => Env.Run("luaPageMgr:Hide('HUDPage')");

    /// <summary>The whole picture shakes off a heavy hit.</summary>
    public static void MakeFullScreenDamageEffect() => Env.Run("BattleUIAgent:ShowFullScreenDamageEffect()");

    // For scripts, which can replace them.
    public static void WarningTime(string text, float sustain) { }

    public static void CountdownTime(float time) { }

    public void GameOver() { }

    public void UpdateTime(float time) { }

    public void ShowCannonDamage() { }

    public void ShowMissileDamage() { }

    /// <summary>Tells the page whether the battle's room is out of reach.</summary>
    public void UpdatePingColor(bool isOut) => HUD?.Set("IsOutOfNexoRoom", isOut);

    /// <summary>Lets the energy bar warn.</summary>
    public void EnableEnergyAnim(bool enable) => HudEnableEnergyAnim?.Invoke(HUD!, enable);

    protected override void Construct() { }

    protected override void Release() { }
}
