namespace Zarn.Varnel;

/// <summary>Push messages of RuStore.</summary>
public static class RuStorePushClient
{
    [KeptState("It looks its object up again on another Java side.")]
    static readonly JavaPlugin plugin = new("com.zarnapps.varnel.VarnelRuStorePushClient");

    /// <summary>Requests this device's push token, which is the result's data.</summary>
    public static Task<VarnelResult> GetToken() => CallAsync(nameof(GetToken), "getToken", null);

    public static Task<VarnelResult> SubscribeToTopic(string topic) => CallAsync(nameof(SubscribeToTopic), "subscribeToTopic", topic);

    public static Task<VarnelResult> UnsubscribeFromTopic(string topic) => CallAsync(nameof(UnsubscribeFromTopic), "unsubscribeFromTopic", topic);

    static Task<VarnelResult> CallAsync(string operation, string method, string? param) => Host.IsAndroid
        ? VarnelAndroidBinding.CallAsync(plugin, "RustorePushClient", method, param)
        : Task.FromResult(new VarnelResult(VarnelErrorCode.SDKMethodNotSupport, $"{operation} is only supported on Android"));
}
