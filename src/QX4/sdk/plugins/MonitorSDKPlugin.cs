namespace Zarn.Varnel;

/// <summary>Reports game events to a channel's monitoring SDK. Does nothing outside Android.</summary>
public static class MonitorSDKPlugin
{
    [KeptState("It looks its object up again on another Java side.")]
    static readonly JavaPlugin plugin = new("com.zarnapps.varnel.MonitorSDKPlugin");

    public static void Init(string appId, string appName, string appChannel, bool debug)
    {
        plugin.Call("init", appId, appName, appChannel, debug);
        AppActive();
    }

    public static void AppActive() => plugin.Call("appActive");

    public static void Register() => plugin.Call("register");

    public static void GameCreateRole(string roleName) => plugin.Call("gameCreateRole", roleName);

    public static void GameUpgradeRole(int level) => plugin.Call("gameUpgradeRole", level);

    public static void Pay(double amount) => plugin.Call("pay", amount);
}
