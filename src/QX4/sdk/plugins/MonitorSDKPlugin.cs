namespace Zarn.Varnel;

/// <summary>Reports game events to a channel's monitoring SDK. Does nothing outside Android.</summary>
public static class MonitorSDKPlugin
{
    [KeptState("It looks its object up again on another Java side.")]
    static readonly JavaPlugin Plugin = new("com.zarnapps.varnel.MonitorSDKPlugin");

    public static void Init(string appId, string appName, string appChannel, bool debug)
    {
        Plugin.Call("init", appId, appName, appChannel, debug);
        AppActive();
    }

    public static void AppActive() => Plugin.Call("appActive");

    public static void Register() => Plugin.Call("register");

    public static void GameCreateRole(string roleName) => Plugin.Call("gameCreateRole", roleName);

    public static void GameUpgradeRole(int level) => Plugin.Call("gameUpgradeRole", level);

    public static void Pay(double amount) => Plugin.Call("pay", amount);
}
