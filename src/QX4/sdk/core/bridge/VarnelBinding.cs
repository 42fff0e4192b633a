/*
 * Forwards SDK requests to VarnelAndroidBinding, taking the parameters before the account type or
 * pay way where the Android class takes them after. It checks no platform itself: outside Android
 * the answers are those of the called class, such as PlatformNotSupport, false or null.
 * GetDeviceInfo is the exception, since it reads the host's facts and never touches the bridge.
 * Traffic the other way passes through ResolveKorviCall, which VarnelBindingHelper uses to end a
 * call that came from Java. No state is kept here.
 */
using Parameters = System.Collections.Generic.Dictionary<string, string?>;

namespace Zarn.Varnel;

/// <summary>The native SDK on any platform. Only Android has one: see <see cref="VarnelAndroidBinding"/>.</summary>
[NotForScripts]
public static class VarnelBinding
{
    /// <summary>
    /// On Android this can be the call that creates the bridge, since the Android class starts it
    /// on first use.
    /// </summary>
    public static void Init(Parameters? param)
    {
        Log.Logger.Information("VarnelBinding.Init");
        VarnelAndroidBinding.Init(param);
    }

    /// <summary>Describes this device as JSON, for guest logins and orders.</summary>
    public static string GetDeviceInfo()
    {
        var facts = Host.ReadFacts();
        // Keeps the memory size out of the JSON. The other facts are written as the host gives
        // them.
        facts.Remove("systemMemorySize");
        return Json.Write(facts);
    }

    /// <summary>
    /// Reduces the result to its Success flag, which is true on every platform, even for a null
    /// credential.
    /// </summary>
    public static async Task<bool> IsCredentialValid(LoginCredential? loginCredential) => (await VarnelAndroidBinding.IsCredentialValid(loginCredential)).Success;

    /// <summary>
    /// Has no time limit. Cancelling the source ends the wait with an exception, not with a failed
    /// result.
    /// </summary>
    public static Task<VarnelResult> Login(Parameters? param, AccountType accountType, CancellationTokenSource? cancellationTokenSource) =>
        VarnelAndroidBinding.Login(accountType, param, cancellationTokenSource);

    [PublicApi]
    public static Task<VarnelResult> SwitchLogin(Parameters? param, AccountType accountType) => VarnelAndroidBinding.SwitchLogin(accountType, param);

    public static Task<VarnelResult> Logout(Parameters? param, AccountType accountType) => VarnelAndroidBinding.Logout(accountType, param);

    public static Task<VarnelResult> SubmitExtraData(SDKRoleInfo? roleInfo, AccountType accountType) =>
        VarnelAndroidBinding.SubmitExtraData(accountType, roleInfo);

    /// <summary>
    /// Null means that the pay way has no plugin, that there is no bridge, or that Java returned
    /// null.
    /// </summary>
    public static Task<string?> GetSDKPayInfo(PayWay payWay) => VarnelAndroidBinding.GetSDKPayInfo(payWay);

    /// <inheritdoc cref="VarnelAndroidBinding.Pay"/>
    public static Task<VarnelResult> Pay(Parameters? param, PayWay payWay, Action<VarnelResult>? onLateAnswer = null) =>
        VarnelAndroidBinding.Pay(payWay, param, onLateAnswer);

    public static Task<VarnelResult> RequestProduct(Parameters? param, PayWay payWay) => VarnelAndroidBinding.RequestProduct(payWay, param);

    public static Task<VarnelResult> ConsumeOrder(Parameters? param, PayWay payWay) => VarnelAndroidBinding.ConsumeOrder(payWay, param);

    public static Task<VarnelResult> QueryUncompletedOrders(Parameters? param, PayWay payWay) =>
        VarnelAndroidBinding.QueryUncompletedOrders(payWay, param);

    /// <summary>
    /// Passes an empty dictionary, so Java receives an empty JSON object instead of null.
    /// </summary>
    public static Task<VarnelResult> QueryUncompletedOrders(PayWay payWay) => QueryUncompletedOrders([], payWay);

    /// <summary>
    /// Asks the same question that QueryUncompletedOrders asks before its call, so a caller can
    /// find out without starting a query.
    /// </summary>
    public static bool SupportQueryUncompletedOrder(PayWay payWay) => VarnelAndroidBinding.SupportQueryUncompletedOrder(payWay);

    public static bool IsPayWaySupport(PayWay payWay) => VarnelAndroidBinding.IsPayWaySupport(payWay);

    public static bool IsAccountTypeSupport(AccountType accountType) => VarnelAndroidBinding.IsAccountTypeSupport(accountType);

    /// <summary>
    /// False means that nothing was asked to quit, so the caller still has to end the game.
    /// </summary>
    public static bool Exit(Parameters? param) => VarnelAndroidBinding.Exit(param);

    /// <summary>
    /// Called once a call from Java has ended, with the result text or the error message.
    /// </summary>
    public static void ResolveKorviCall(string requestId, bool ok, string? data, string? error) =>
        VarnelAndroidBinding.ResolveKorviCall(requestId, ok, data, error);

    [PublicApi]
    public static bool IsAppInstalled(string packageName) => VarnelAndroidBinding.IsAppInstalled(packageName);

    [PublicApi]
    public static bool IsRewardVideoAdLoaded(Parameters? param) => VarnelAndroidBinding.IsRewardVideoAdLoaded(param);

    [PublicApi]
    public static void ShowRewardVideoAd(Parameters? param) => VarnelAndroidBinding.ShowRewardVideoAd(param);

    [PublicApi]
    public static void LoadRewardVideoAd(Parameters? param) => VarnelAndroidBinding.LoadRewardVideoAd(param);

    [PublicApi]
    public static void SetAdUserId(Parameters? param) => VarnelAndroidBinding.SetAdUserId(param);
}
