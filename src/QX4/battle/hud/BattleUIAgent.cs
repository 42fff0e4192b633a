namespace Zarn;

/// <summary>Calls the battle's page, which is a script. Without that page, nothing happens.</summary>
public partial class BattleUIAgent : MonoSingleton<BattleUIAgent>
{
    public delegate void DelTabBoolFunc(LuaTable table, bool value);

    /// <summary>The page's Lua object; null if there is none. It is looked up each time, because scripts can create the page again.</summary>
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

    /// <summary>Shows the battle's page.</summary>
    public static void BringInHUD() => Env.Run("luaPageMgr:ShowBasePage('HUDPage')");

    /// <summary>Hides the battle's page.</summary>
    public static void BringOutHUD() => Env.Run("luaPageMgr:Hide('HUDPage')");

    /// <summary>Shakes the whole picture after a heavy hit.</summary>
    public static void MakeFullScreenDamageEffect() => Env.Run("BattleUIAgent:ShowFullScreenDamageEffect()");

    // For scripts, which can replace them.
    [PublicApi]
    public static void WarningTime(string text, float sustain) { }

    [PublicApi]
    public static void CountdownTime(float time) { }

    public void GameOver() { }

    [PublicApi]
    public void UpdateTime(float time) { }

    [PublicApi]
    public void ShowCannonDamage() { }

    [PublicApi]
    public void ShowMissileDamage() { }

    /// <summary>Tells the page whether the battle's room can be reached.</summary>
    public void UpdatePingColor(bool isOut) => HUD?.Set("IsOutOfNexoRoom", isOut);

    /// <summary>Turns the warning animation of the energy bar on or off.</summary>
    public void EnableEnergyAnim(bool enable) => HudEnableEnergyAnim?.Invoke(HUD!, enable);

    protected override void Construct() { }

    protected override void Release() { }
}
