namespace Zarn;

/// <summary>The battle's way to its page, which is a script. Without the page nothing happens.</summary>
public partial class BattleUIAgent : MonoSingleton<BattleUIAgent>
{
    LuaTable? _hud;
    DelTabBoolFunc? _HudEnableEnergyAnim;

    public delegate void DelTabBoolFunc(LuaTable table, bool value);

    /// <summary>The page's own object, once there is one.</summary>
    public LuaTable? HUD
    {
        get
        {
            if (_hud != null) return _hud;
            var pages = Env.Get<LuaTable>("luaPageMgr");
            return _hud = pages?.Get<Func<LuaTable, string, LuaTable?>>("GetPage")?.Invoke(pages, "HUDPage");
        }
    }

    public DelTabBoolFunc? HudEnableEnergyAnim => _HudEnableEnergyAnim ??= HUD?.Get<DelTabBoolFunc>(nameof(EnableEnergyAnim));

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
