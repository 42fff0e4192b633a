/*
 * Turns each SDK request into a call on the Android activity, and each asynchronous answer into a
 * VarnelResult. The first read of Plugin creates the helper, registers it with Java and fetches
 * the activity, so methods go through Plugin before they touch the helper. An asynchronous call
 * runs from CallAsync to Await to the helper, which hands out a call index; Java returns that
 * index with its answer. Simple queries use Call and read the returned value at once. The helper
 * and the activity are the only state kept here.
 */
using Parameters = System.Collections.Generic.Dictionary<string, string?>;

namespace Zarn.Varnel;

/// <summary>
/// Calls the native SDK through Java. Outside Android, or if the Java side failed to start, each method immediately returns
/// <see cref="VarnelErrorCode.PlatformNotSupport"/>, false or null. Parameters contain tokens and are never logged.
/// </summary>
[NotForScripts]
public static partial class VarnelAndroidBinding
{
    /// <summary>
    /// The helper replaces 0 with its TimeoutMilliseconds, which starts at 60,000.
    /// </summary>
    const int DefaultTimeout = 0;
    /// <summary>
    /// A negative value starts no timer in the helper, so a player can take as long as needed on a
    /// login or pay screen.
    /// </summary>
    const int NoTimeout = -1;
    /// <summary>
    /// Measured in scaled game time by Pay itself, not by the helper.
    /// </summary>
    const float PaySeconds = 120;

    /// <summary>
    /// Set before Java is contacted, so it can exist while activity is still null.
    /// </summary>
    static VarnelBindingHelper? helper;
    static object? activity;

    /// <summary>The receiver of messages from Java; null outside Android.</summary>
    public static VarnelBindingHelper? Helper => Plugin == null ? null : helper;

    /// <summary>The Android activity; null elsewhere. Its first use starts the bridge.</summary>
    static object? Plugin
    {
        get
        {
            // Tests the helper, not the activity: a failed start leaves the helper in place and is
            // not repeated on every call. If the helper's object is gone, the next read starts the
            // bridge again.
            if (!helper.Exists() && Host.IsAndroid && Host.Java is { } java) Start(java);
            return activity;
        }
    }

    static Task<VarnelResult> NotOnThisPlatform => Task.FromResult(new VarnelResult(VarnelErrorCode.PlatformNotSupport, "当前平台不支持"));

    /// <summary>
    /// Unlike the methods that use TextOf, this serializes even a null param. The null in second
    /// place stands where other calls pass a plugin name.
    /// </summary>
    public static void Init(Parameters? param) => Call("init", null, Json.From(param));

    /// <summary>Always succeeds, because no Android channel checks credentials.</summary>
    public static Task<VarnelResult> IsCredentialValid(LoginCredential? loginCredential) => Task.FromResult(VarnelResult.SuccessResult);

    /// <summary>Logs in through the channel's SDK. Completes when the channel answers or the caller cancels.</summary>
    public static Task<VarnelResult> Login(AccountType accountType, Parameters? param, CancellationTokenSource? cancellationTokenSource) =>
        CallAsync(PluginOf(accountType), "login", param, NoTimeout, cancellationTokenSource);

    /// <summary>
    /// Asks Java first whether the plugin has the method, and returns SDKMethodNotSupport with the
    /// refusal text if not.
    /// </summary>
    public static Task<VarnelResult> Logout(AccountType accountType, Parameters? param) =>
        CallIfSupported(PluginOf(accountType), "logout", param, "当前渠道不支持登出");

    public static Task<VarnelResult> SwitchLogin(AccountType accountType, Parameters? param) =>
        CallIfSupported(PluginOf(accountType), "switchLogin", param, "当前渠道不支持切换登录");

    /// <summary>
    /// An account type without a row is refused here before Java is asked, because needsPlugin is
    /// set.
    /// </summary>
    public static Task<VarnelResult> SubmitExtraData(AccountType accountType, SDKRoleInfo? param) =>
        CallIfSupported(PluginOf(accountType), "submitExtraData", param, "当前渠道不支持提交额外数据", needsPlugin: true);

    /// <summary>
    /// Java answers this directly, so the task is already complete. The result is null for a pay
    /// way without a row.
    /// </summary>
    public static Task<string?> GetSDKPayInfo(PayWay payWay) => Task.FromResult(PluginOf(payWay) is { } plugin ? (string?)Call("getSDKPayInfo", plugin) : null);

    /// <param name="onLateAnswer">Called with an answer that comes after the time-out: the store may have charged the player.</param>
    public static async Task<VarnelResult> Pay(PayWay payWay, Parameters? param, Action<VarnelResult>? onLateAnswer)
    {
        // The helper must not time out this call: it would drop the pending entry, and a late
        // answer could no longer be matched.
        var answer = CallAsync(PluginOf(payWay), "pay", param, NoTimeout);
        // CallAsync runs up to its first wait before it returns, so on the main thread callIndex
        // still holds this payment's number. It serves only the time-out text.
        var index = helper.OrNull()?.callIndex ?? 0;
        using var answered = new CancellationTokenSource();
        if (await Task.WhenAny(answer, Frames.Delay(PaySeconds, Clock.Scaled, answered.Token)) == answer)
        {
            // Ends the delay, which would otherwise run on for the rest of the 120 seconds.
            answered.Cancel();
            return await answer;
        }

        // The caller gets the time-out now while the payment stays pending. With index 12 the text
        // is "pay VranelCallAsync[12]超时".
        WaitOn().Forget();
        return new VarnelResult(VarnelErrorCode.CallSDKMethodTimeout, $"pay {VarnelBindingHelper.TimeoutText(index)}");

        // Without a handler the argument is not evaluated, so nothing waits for the late answer.
        async Task WaitOn() => onLateAnswer?.Invoke(await answer);
    }

    public static Task<VarnelResult> RequestProduct(PayWay payWay, Parameters? param) =>
        CallIfSupported(PluginOf(payWay), "requestProduct", param, "当前渠道不支持查询商品信息");

    public static Task<VarnelResult> ConsumeOrder(PayWay payWay, Parameters? param) =>
        CallIfSupported(PluginOf(payWay), "consumeOrder", param, "当前渠道不支持消耗订单");

    public static Task<VarnelResult> QueryUncompletedOrders(PayWay payWay, Parameters? param) =>
        CallIfSupported(PluginOf(payWay), "queryUncompletedOrders", param, "当前渠道不支持查询未完结订单");

    public static bool SupportQueryUncompletedOrder(PayWay payWay) => IsMethodSupport(PluginOf(payWay), "queryUncompletedOrders");

    public static bool IsAccountTypeSupport(AccountType accountType) => IsPluginSupport(PluginOf(accountType));

    public static bool IsPayWaySupport(PayWay payWay) => IsPluginSupport(PluginOf(payWay));

    /// <summary>True if the Java side handles quitting the game.</summary>
    public static bool Exit(Parameters? param)
    {
        // Leaves before the log lines, so they appear only where Java was really asked.
        if (Plugin == null) return false;
        var isSupported = IsMethodSupport(null, "exit");
        Log.Info(isSupported ? "Exit Method Support" : "Exit Method Not Support");
        if (isSupported) Call("exit", null, TextOf(param));
        return isSupported;
    }

    /// <summary>
    /// The pattern "is true" turns a null reply, as given outside Android, into false.
    /// </summary>
    public static bool IsAppInstalled(string packageName) => Call("isAppInstalled", packageName) is true;

    /// <summary>Logs the reply to a call from Java, because the Java side has no method to receive it.</summary>
    public static void ResolveKorviCall(string requestId, bool ok, string? data, string? error) =>
        Log.Logger.Debug("Korvi call {RequestId} ended, ok: {Ok}", requestId, ok);

    [PublicApi]
    public static async Task<VarnelResult> CancelTwoStepPurchase(string purchaseId)
    {
        const string Method = "cancelTwoStepPurchase";
        if (Plugin == null) return await NotOnThisPlatform;
        // This call goes to the store's own Java instance instead of the activity, so it passes
        // only the index and the JSON, with no plugin name.
        var store = Host.Java!.CallStatic(payWayPluginNameMap[PayWay.RuStore], "getInstance")!;
        var param = Json.From(new Parameters { ["purchaseId"] = purchaseId });
        return await Await(null, Method, index => Host.Java.Call(store, Method, index, param), DefaultTimeout, null);
    }

    /// <summary>
    /// The ad methods name no plugin, and a null param reaches Java as null, not as the JSON text
    /// "null".
    /// </summary>
    public static bool IsRewardVideoAdLoaded(Parameters? param) => Call("isVideoAdLoaded", null, TextOf(param)) is true;

    public static void ShowRewardVideoAd(Parameters? param) => Call("showVideoAd", null, TextOf(param));

    public static void LoadRewardVideoAd(Parameters? param) => Call("loadVideoAd", null, TextOf(param));

    public static void SetAdUserId(Parameters? param) => Call("setAdUserId", null, TextOf(param));

    /// <summary>Calls a Java object that answers as the plugins do. One that the build lacks counts as not supported.</summary>
    /// <param name="client">The name of the Java class, for the log.</param>
    internal static Task<VarnelResult> CallAsync(JavaPlugin target, string client, string method, string? param)
    {
        // Plugin is read first because that creates the helper which Await needs. The target is
        // called directly, but its reply comes back through the same call index.
        return Plugin == null || !target.Exists ? NotOnThisPlatform : Await(null, method, Start, DefaultTimeout, null);

        void Start(int callIndex)
        {
            Log.Logger.Debug($"{client} CallAsync: {{Method}} {{Param}} {{CallIndex}}", method, param, callIndex);
            target.Call(method, callIndex, param);
        }
    }

    static void Start(JavaSide java)
    {
        // Created before the try block, so that Plugin finds it and does not start again after a
        // failure.
        helper = VarnelBindingHelper.CreateInst();
        try
        {
            // Java gets the object's name and two method names, which tell it where to deliver
            // results and callbacks.
            java.CallStatic(Package + "MessageHandle", "registerResultCallback",
                helper.WorldObject.Name, VarnelBindingHelper.ResultMethodName, VarnelBindingHelper.CallbackMethodName);
            // Fetched last: if the registration throws, activity is not set, and on a first start
            // every method then reports the platform as unsupported.
            activity = java.GetStatic(JavaSide.PlayerClass, "currentActivity");
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    /// <summary>
    /// Every call on the activity goes through here. A null means either no bridge or a null reply
    /// from Java.
    /// </summary>
    static object? Call(string method, params object?[] args) => Plugin is { } target ? Host.Java!.Call(target, method, args) : null;

    static bool IsPluginSupport(string? plugin) => plugin != null && Call("isPluginSupport", plugin) is true;

    static bool IsMethodSupport(string? plugin, string method) => Call("isMethodSupport", plugin, method) is true;

    static string? TextOf(object? param) => param == null ? null : Json.From(param);

    /// <summary>
    /// Adds the support check in front of CallAsync and uses the default time-out.
    /// </summary>
    static async Task<VarnelResult> CallIfSupported(string? plugin, string method, object? param, string refusal, bool needsPlugin = false)
    {
        // Outside Android this check is skipped, so that CallAsync can answer PlatformNotSupport
        // instead of the refusal. Without needsPlugin, a null plugin name is passed on and Java
        // decides.
        if (Plugin != null && ((needsPlugin && plugin == null) || !IsMethodSupport(plugin, method)))
            return new VarnelResult(VarnelErrorCode.SDKMethodNotSupport, refusal);
        return await CallAsync(plugin, method, param, DefaultTimeout);
    }

    /// <summary>
    /// Java receives the plugin name, the call index and the parameters as JSON, in that order.
    /// </summary>
    static Task<VarnelResult> CallAsync(string? plugin, string method, object? param, int timeoutMilliseconds, CancellationTokenSource? cancellation = null) =>
        Plugin == null ? NotOnThisPlatform : Await(plugin, method, index => Call(method, plugin, index, TextOf(param)), timeoutMilliseconds, cancellation);

    /// <summary>
    /// Turns a time-out into an ordinary result, so callers need not catch it. Cancellation is not
    /// caught and reaches the caller as an exception. Callers must have read Plugin first, since
    /// the helper is used without a null check.
    /// </summary>
    static async Task<VarnelResult> Await(string? plugin, string method, Action<int> start, int timeoutMilliseconds, CancellationTokenSource? cancellation)
    {
        try
        {
            return await helper!.CallAsync(plugin, method, Start, timeoutMilliseconds, cancellation);
        }
        catch (TimeoutException error)
        {
            // A requestProduct call with index 7 gives "requestProduct VranelCallAsync[7]超时".
            return new VarnelResult(VarnelErrorCode.CallSDKMethodTimeout, $"{method} {error.Message}");
        }

        void Start(int callIndex)
        {
            Log.Logger.Debug("VarnelAndroidBinding {Plugin} CallAsync: {Method} {CallIndex}", plugin, method, callIndex);
            start(callIndex);
        }
    }

    /// <summary>
    /// Both fields are cleared together, so the next read of Plugin registers a new helper and
    /// fetches the activity again.
    /// </summary>
    [ResetState]
    static void Reset() => (helper, activity) = (null, null);
}
