using System.Globalization;
using System.Text;
using Zarn.GameFramework;

namespace Zarn;

/// <summary>
/// Calls the game server by JSON-RPC over HTTP. A transport failure comes back as a reply with a code, and the Lua user profile
/// sees every reply before the caller does. Pages use <see cref="Client"/>.
/// </summary>
public static class AsyncJsonRPC
{
    const int ConnectionFailed = 400;

    static int nextId;
    static bool? showLog;

    /// <summary>Logs the URL, method and reply of each call. Enabled by default in development builds.</summary>
    public static bool ShowLog { get => showLog ?? Host.IsDevelopmentBuild; set => showLog = value; }

    /// <summary>Calls a method of the game server. The result code is taken from the reply's text, not from its header.</summary>
    public static async Task<JsonRPCResult> Request(string method, params object?[] values) => new((await RequestLua(method, values)).Text);

    public static async Task<JsonRPCReply> RequestLua(string method, params object?[] values) =>
        await RequestWithFourParams(ServerConfig.ServerAddress, new JsonRPCParam(method, values));

    [NotForScripts]
    public static Task<JsonRPCReply> RequestLua(string url, JsonRPCParam param) => RequestWithFourParams(url, param);

    /// <summary>Calls a game server at the given address. Scripts know the method by this name, though it takes two parameters.</summary>
    public static async Task<JsonRPCReply> RequestWithFourParams(string url, JsonRPCParam param)
    {
        var (player, newest) = (Identifys.UserId, ProfileProxyCache.SN);
        var reply = await RawRequest(url, param);
        if (player == Identifys.UserId) ProcessLua(reply, isOvertaken: newest != ProfileProxyCache.SN); // otherwise another player has signed in meanwhile
        return reply;
    }

    /// <summary>Sends a call without passing the reply to the scripts.</summary>
    [NotForScripts]
    public static async Task<JsonRPCReply> RawRequest(string url, JsonRPCParam param)
    {
        var id = nextId++;
        var body = Json.Write(new Dictionary<string, object?> { ["method"] = param.Method, ["params"] = param.Values ?? [], ["id"] = id });
        var headers = new Dictionary<string, string>
        {
            ["Version"] = GameConfig.Version,
            ["Channel"] = GameConfig.ChannelId,
            ["Platform"] = GameConfig.Platform.ToString(),
            ["Cfgversion"] = CfgUpdateMgr.BasicCfgVersionCode.ToString(CultureInfo.InvariantCulture),
            ["DeviceId"] = Host.DeviceId,
            ["AccessToken"] = ServerConfig.IsGameServer(url) ? Identifys.UserToken ?? "" : "", // callers may pass other addresses
        };

        // The arguments stay out of the log: they have no names by which a secret could be masked.
        Trace($"{url} {param.Method} id {id}");
        var (code, text) = await Request(url, "POST", Encoding.UTF8.GetBytes(body), "application/json", headers);
        return new JsonRPCReply(code, text, id);
    }

    /// <summary>
    /// Sends one HTTP request. Returns 400 if there is no connection or no reply in time, and otherwise the error status of the reply, if any.
    /// </summary>
    [NotForScripts]
    public static async Task<(int Code, string Text)> Request(string url, string method, byte[] body, string contentType, Dictionary<string, string>? headers)
    {
        using var client = new OrrinWebRequestClient(url, method);
        try
        {
            var text = GetText(await client.Request(body, contentType, headers));
            Trace(text);
            return (int.TryParse(client.GetResponseHeader("JsonRPC-Code"), CultureInfo.InvariantCulture, out var code) ? code : 0, text);
        }
        catch (Exception error) when (error is HttpFailureException or OperationCanceledException)
        {
            Log.Exception(error);
            var code = error is HttpFailureException { Result: not HttpResult.ConnectionError, ResponseCode: var status }
                ? status == 0 ? -1 : status
                : ConnectionFailed;
            return (code, MakeErrorResponseJson(code, error.Message));
        }
    }

    public static string MakeErrorResponseJson(long code, string? message) =>
        Json.Write(new Dictionary<string, object?> { [JsonRPCResult.CodeKey] = code, [JsonRPCResult.ErrorMsgKey] = message });

    public static string GetText(byte[]? bytes) => Encoding.UTF8.GetString(bytes ?? []);

    /// <summary>Passes a reply to the Lua user profile. Script errors are logged and do not affect the call.</summary>
    [PublicApi]
    public static void ProcessLua(JsonRPCReply reply) => ProcessLua(reply, isOvertaken: false);

    static void ProcessLua(JsonRPCReply reply, bool isOvertaken)
    {
        if (!LunoEnvManager.Exist) return;
        try
        {
            LunoEnvManager.Inst.ImportUserProfile(reply.Text, isOvertaken);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    public static void OnRequestSuccess(this Task<JsonRPCResult> task, Action<JsonRPCResult> continuation) =>
        task.OnRequestComplete(result =>
        {
            if (result is { Success: true }) continuation(result);
        });

    public static void OnRequestComplete(this Task<JsonRPCResult> task, Action<JsonRPCResult> continuation) => Then(task, continuation).Forget();

    [PublicApi]
    public static void OnLuaRequestSuccess(this Task<JsonRPCReply> task, Action<string> continuation) =>
        task.OnLuaRequestComplete(reply =>
        {
            if (reply is { Code: 0 }) continuation(reply.Text);
        });

    public static void OnLuaRequestComplete(this Task<JsonRPCReply> task, Action<JsonRPCReply> continuation) => Then(task, continuation).Forget();

    static async Task Then<T>(Task<T> task, Action<T> continuation) => continuation(await task);

    static void Trace(string text)
    {
        // Masked first, because a long line is split, which could part a secret from its name. One reply has the realtime channel's signature.
        if (ShowLog) RichDebug.Debug.Log(Realtime.WebSocketClient.Mask(text), Color.Red);
    }

    [ResetState]
    static void Reset() => (nextId, showLog) = (0, null);
}
