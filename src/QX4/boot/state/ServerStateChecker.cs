using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zarn;

/// <summary>Asks the state service what this client has to do: update itself, use certain assets, or play on certain servers.</summary>
public sealed class ServerStateChecker : MonoSingletonAC<ServerStateChecker>
{
    const float TimeoutSeconds = 10;
    const float FirstCheckSeconds = 60;
    const string AppKeyName = "StateServerKey";

    /// <summary>Seconds between regular checks.</summary>
    public static int IntervalTime = 600;

    public string? GameSymbol;
    public string? GameVersion;
    public string? Platform;
    public string? ChannelId;

    /// <summary>Receives the list of game servers from each reply that contains one.</summary>
    public Action<JToken>? OnServerUrlUpdate;

    VersionState? versionState;

    /// <summary>The state service's address, from the setting "server.state". Without it, no requests are sent.</summary>
    [AllowNull]
    public static string URL { get => field ??= Settings.Text("server.state"); set; }

    /// <summary>The running platform's name for the service.</summary>
    public static string BuildTarget => GetPlatform(Host.System);

    public string? AssetVersion { get; private set; }

    public string? AssetCDN { get; private set; }

    public Dictionary<string, string>? ApiKeys { get; private set; }

    /// <summary>The signing key: the setting "server.stateKey", else the built-in one.</summary>
    static string? AppKey => Settings.Text("server.stateKey") is { Length: > 0 } key ? key
        : Assets.HasBuiltIn(nameof(ResourcesData)) ? Assets.BuiltIn<ResourcesData>(nameof(ResourcesData)).OrNull()?.GetString(AppKeyName, null)
        : null;

    /// <summary>Sends a request, and retries while no reply comes. A refusal or an invalid reply fails immediately.</summary>
    /// <param name="retryTimes">How often a request without a reply is repeated.</param>
    /// <param name="silence">True logs it when no reply comes, false throws the failure.</param>
    public async Task Check(int retryTimes = 0, bool first = false, bool silence = true)
    {
        if (URL.Length == 0)
        {
            Log.Info("No state service is configured: the client stays as it is.");
            return;
        }

        if (new[] { GameSymbol, GameVersion, Platform, ChannelId }.Any(string.IsNullOrWhiteSpace))
        {
            Log.Error("GameSymbol, GameVersion, Platform and ChannelId must be set before calling Check()");
            return;
        }

        var form = HttpRequest.EncodeForm(GetForm(first));
        Log.Info($"CheckAppState :{form}");
        for (var left = retryTimes; ; left--)
        {
            Log.Info($"Check Game State retryTimes {left} silence : {silence}");
            if (await Ask(form) is not { } failure) return;
            var isTimeout = failure is OperationCanceledException;
            if (left > 0)
            {
                if (isTimeout) Log.Warning("OperationCanceled, retrying... ");
                else Log.Info("ConnectionError, retrying... ");
                continue;
            }

            if (!silence) throw failure;
            Log.Warning($"{(isTimeout ? "OperationCanceled" : "ConnectionError")}: {failure.Message}");
            return;
        }
    }

    /// <summary>True if the last reply offered a newer client. Also returns its address, and whether the update is mandatory.</summary>
    public bool IsVersionUpgrade(out bool mandatory, out string? url)
    {
        (mandatory, url) = (versionState?.Mandatory ?? false, versionState?.Url);
        return versionState?.Upgrade ?? false;
    }

    [PublicApi]
    public string? GetApiKey(string key) => ApiKeys?.GetValueOrDefault(key);

    /// <summary>Starts the regular checks, which run as long as the game.</summary>
    public void StartScheduleCheck()
    {
        if (!IsCallPending(nameof(RepeatCheck))) CallRepeating(nameof(RepeatCheck), FirstCheckSeconds, IntervalTime);
    }

    [PublicApi]
    public void StopScheduleCheck() => CancelCalls(nameof(RepeatCheck));

    protected override void Construct()
    {
        WorldObject.Name = GetType().FullName!;
        Engine.Keep(WorldObject);
    }

    protected override void Release() { }

    [ResetState]
    static void Reset() => (URL, IntervalTime) = (null, 600);

    void RepeatCheck() => Check().Forget();

    /// <summary>Sends one request. Returns the failure if there was no reply.</summary>
    async Task<Exception?> Ask(string form)
    {
        using var request = new HttpRequest(URL, "POST");
        request.SetForm(form);
        Sign(request, form);
        using var timeout = new CancellationTokenSource();
        Frames.CancelAfter(timeout, TimeoutSeconds, Clock.Unscaled); // a paused game waits no longer
        try
        {
            await request.Send(timeout.Token);
        }
        catch (OperationCanceledException error)
        {
            return error;
        }

        if (request.Result == HttpResult.ConnectionError) return new HttpRequestException(request.Error);
        if (request.Result != HttpResult.Success) throw new HttpRequestException(request.Error);
        TakeReply(request.Text);
        return null;
    }

    KeyValuePair<string, string?>[] GetForm(bool first) =>
    [
        new("buildTarget", BuildTarget),
        new("version", GameVersion),
        new("versionCode", Host.AppVersionCode.ToString(CultureInfo.InvariantCulture)),
        new("platform", Platform),
        new("channel", ChannelId),
        new("deviceId", Host.DeviceId),
        new("bundleId", Host.AppId),
        new("first", first.ToString()),
        new("isTest", TestDevice.IsTestDevice.ToString()),
    ];

    void Sign(HttpRequest request, string body)
    {
        var key = AppKey;
        if (string.IsNullOrEmpty(key)) Log.Error("There is no key to sign with: the state service will refuse the request.");

        var timestamp = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture);
        var nonce = Guid.NewGuid().ToString("N");
        request.SetHeader("app", GameSymbol!);
        request.SetHeader("timestamp", timestamp);
        request.SetHeader("nonce", nonce);
        request.SetHeader("sign", GetSign(body, GameSymbol!, timestamp, nonce, key));
    }

    void TakeReply(string text)
    {
        try
        {
            if (Json.To<ServerStateObj>(text) is not { } reply) return;
            if (Host.IsEditor) Log.Info($"CheckAppState\n{Json.Write(reply)}");
            if (reply.Url is { Type: not JTokenType.Null } url)
            {
                Log.Info($"serverState.Url {url.ToString(Formatting.None)}");
                OnServerUrlUpdate?.Invoke(url);
            }

            versionState = reply.VersionState ?? versionState;
            AssetCDN = reply.AssetCDN;
            AssetVersion = reply.AssetVersion;
            ApiKeys = reply.ApiKeys;
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    static string GetPlatform(HostSystem platform) => platform switch
    {
        HostSystem.MacOS => "OSXPlayer",
        HostSystem.Windows => "WindowsPlayer",
        HostSystem.IOS => "iOS",
        HostSystem.Linux => "LinuxPlayer",
        HostSystem.Web => "WebGLPlayer",
        _ => platform.ToString(),
    };

    static string GetSign(string body, string appId, string timestamp, string nonce, string? appKey) =>
        GetMD5Hash(GetMD5Hash(appId + body + timestamp + nonce) + appKey);

    /// <summary>The digest that the service expects.</summary>
    static string GetMD5Hash(string text) => Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
