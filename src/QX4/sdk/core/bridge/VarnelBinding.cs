namespace Zarn.Varnel;

/// <summary>The facade of the native SDK.</summary>
[NotForScripts]
public static partial class VarnelBinding
{
    /// <summary>Not built yet: on Android this starts the native SDK. Elsewhere there is nothing to start.</summary>
    public static void Init(Dictionary<string, string?>? param) => Log.Logger.Information("VarnelBinding.Init");

    /// <summary>Not built yet: on Android this asks for the plugin. Elsewhere there is none.</summary>
    public static bool IsAccountTypeSupport(AccountType accountType) => false;

    /// <inheritdoc cref="IsAccountTypeSupport"/>
    public static bool IsPayWaySupport(PayWay payWay) => false;

    /// <summary>The JSON that describes this device in guest logins and orders.</summary>
    public static string GetDeviceInfo()
    {
        var facts = Host.ReadFacts();
        facts.Remove("systemMemorySize");
        return Json.Write(facts);
    }
}
