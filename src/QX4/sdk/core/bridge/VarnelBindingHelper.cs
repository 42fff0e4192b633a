using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>
/// Receives messages from Java and matches each reply to its call by the call index. The first outcome of a call counts: reply, timeout, cancellation
/// or focus rule. Message texts contain tokens and are never logged.
/// </summary>
[NotForScripts]
public sealed partial class VarnelBindingHelper : SceneBehaviour, IJavaReceiver
{
    const int DefaultTimeoutMilliseconds = 60_000;
    const int Unsolicited = -1;

    /// <summary>Called for every "OnCallback" message. Use += to subscribe; an assignment removes other handlers.</summary>
    public static Action<CallbackData>? CallbackAction;

    readonly Dictionary<int, PendingCall> pending = [];
    internal int callIndex;
    bool pauseStatus;
    bool hasFocus;

    /// <summary>Raised with results that belong to no call.</summary>
    public static event Action<VarnelResult>? OnTransactionUpdate;

    public static int TimeoutMilliseconds { get; set; } = DefaultTimeoutMilliseconds;

    public static string ResultMethodName => nameof(OnResult);

    public static string CallbackMethodName => nameof(OnCallback);

    public static string CallKorviMethodName => nameof(OnCallKorvi);

    public static VarnelBindingHelper CreateInst()
    {
        Log.Info("VarnelBindingHelper CreateInst");
        return new WorldObject($"VarnelBindingHelper_{DateTime.Now.Ticks}").AddComponent<VarnelBindingHelper>();
    }

    internal static string TimeoutText(int callIndex) => $"VranelCallAsync[{callIndex}]超时";

    /// <summary>Calls a Java method and waits for its reply. Calls from other threads are moved to the main thread first.</summary>
    /// <param name="callMethod">Starts the Java call with the call index.</param>
    /// <param name="timeoutMilliseconds">In scaled time. 0 takes <see cref="TimeoutMilliseconds"/>; a negative value waits without limit.</param>
    /// <exception cref="TimeoutException">No answer came in time.</exception>
    public async Task<VarnelResult> CallAsync(string? pluginName, string method, Action<int> callMethod, int timeoutMilliseconds, CancellationTokenSource? cancellationTokenSource)
    {
        if (!MainThread.IsCurrent)
        {
            var started = new TaskCompletionSource<Task<VarnelResult>>();
            MainThread.Post(() => started.SetResult(CallAsync(pluginName, method, callMethod, timeoutMilliseconds, cancellationTokenSource)));
            return await started.Task.Unwrap();
        }

        var index = GetCallIndex();
        var outcome = new TaskCompletionSource<VarnelResult>();
        if (!pending.TryAdd(index, new(pluginName, method, outcome))) throw new InvalidOperationException("获取CallIndex失败");

        using var ended = new CancellationTokenSource();
        try
        {
            callMethod(index);
            var cancellation = cancellationTokenSource?.Token ?? default;
            using var registration = cancellation.Register(() =>
            {
                Log.Logger.Debug("CallAsync canceled, callIndex: {CallIndex}", index);
                outcome.TrySetCanceled(cancellation);
            });
            if (timeoutMilliseconds >= 0) TimeOut(timeoutMilliseconds == 0 ? TimeoutMilliseconds : timeoutMilliseconds).Forget();
            return await outcome.Task;
        }
        finally
        {
            pending.Remove(index);
            ended.Cancel();
        }

        async Task TimeOut(int milliseconds)
        {
            await Frames.Delay(milliseconds / 1000f, Clock.Scaled, ended.Token);
            outcome.TrySetException(new TimeoutException(TimeoutText(index)));
        }
    }

    public void OnJavaMessage(string method, string message)
    {
        if (method == ResultMethodName) OnResult(message);
        else if (method == CallbackMethodName) OnCallback(message);
        else if (method == CallKorviMethodName) OnCallKorvi(message);
        else Log.Warning($"The Java side sent the unknown message {method}.");
    }

    public void OnResult(string jsonResult)
    {
        var message = Read<CallbackResult>(jsonResult);
        var result = message.Result ?? new VarnelResult(VarnelErrorCode.DataProcessingError, "The answer has no result.");
        Log.Logger.Debug("VarnelBinding OnResult: {CallIndex} {Code}", message.CallIndex, result.Code);
        if (pending.Remove(message.CallIndex, out var call)) call.Outcome.TrySetResult(result);
        else if (message.CallIndex == Unsolicited) OnTransactionUpdate?.Invoke(result);
        else if (Host.IsDevelopmentBuild) Log.Error($"No CallIndex for {message.CallIndex}");
        else Log.Warning($"No CallIndex for {message.CallIndex}");
    }

    public void OnCallback(string jsonResult)
    {
        var message = Read<CallbackData>(jsonResult);
        Log.Logger.Debug("VarnelBinding OnCallback: {Action}", message.Action);
        CallbackAction?.Invoke(message);
    }

    protected override void OnCreated() => Engine.Keep(WorldObject);

    protected override void OnAppPause(bool paused)
    {
        pauseStatus = paused;
        Log.Info($"VarnelBindingHelper paused: {paused}");
    }

    protected override void OnAppFocus(bool focused)
    {
        hasFocus = focused;
        Log.Info($"VarnelBindingHelper has focus: {focused}");
        if (!focused) return;
        if (pending.Count == 0) Log.Info("callingMethods.Count == 0, Skip");
        else EndAbandonedLogins().Forget();
    }

    static T Read<T>(string message) => Json.To<T>(message) ?? throw new JsonException("The message is no JSON object.");

    int GetCallIndex()
    {
        if (callIndex == int.MaxValue) callIndex = int.MinValue;
        Log.Logger.Debug("GetCallIndex: {CallIndex}", ++callIndex);
        return callIndex;
    }

    /// <summary>
    /// Ends logins that the player has given up. They have no time-out, and two channels never answer when the player leaves their login screen.
    /// </summary>
    async Task EndAbandonedLogins()
    {
        await Frames.Delay(1);
        if (!hasFocus || pauseStatus)
        {
            Log.Info(hasFocus
                ? "App is still in paused status after regaining focus, skip processing."
                : "hasFocus changed back to false after delay, skip processing.");
            return;
        }

        foreach (var call in pending.Values.Where(call => call.CanBeAbandoned).ToList())
            call.Outcome.TrySetResult(new VarnelResult(VarnelErrorCode.SignInFailed, $"{call.Plugin} Login canceled due to app focus change."));
    }

    [ResetState]
    static void Reset()
    {
        CallbackAction = null;
        OnTransactionUpdate = null;
        TimeoutMilliseconds = DefaultTimeoutMilliseconds;
    }

    /// <summary>The data of the message "OnResult".</summary>
    public sealed class CallbackResult
    {
        [JsonProperty("i")] public int CallIndex { get; set; }
        [JsonProperty("result")] public VarnelResult? Result { get; set; }
    }

    /// <summary>The data of the message "OnCallback", which scripts can receive.</summary>
    [ForScripts]
    public sealed class CallbackData
    {
        [JsonProperty("action")] public string? Action { get; set; }
        [JsonProperty("params"), NotLogged] public List<string>? Params { get; set; }
    }

    sealed record PendingCall(string? Plugin, string Method, TaskCompletionSource<VarnelResult> Outcome)
    {
        public bool CanBeAbandoned =>
            Plugin is "com.zarnapps.varnel.BaiduUser" or "com.zarnapps.varnel.LenovoUser" && Method.Equals("login", StringComparison.OrdinalIgnoreCase);
    }
}
