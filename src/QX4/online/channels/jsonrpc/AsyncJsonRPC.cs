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

    static int _id;
    static bool? showLog;

    /// <summary>Logs the address, the method and the reply of each call. It starts on in a development build.</summary>
    public static bool ShowLog { get => showLog ?? Host.IsDevelopmentBuild; set => showLog = value; }

    /// <summary>The result's code comes from the reply's text, not from its header.</summary>
    public static async Task<JsonRPCResult> Request(string method, params object?[] values) => new((await RequestLua(method, values)).Text);

    public static async Task<JsonRPCReply> RequestLua(string method, params object?[] values) =>
        await RequestWithFourParams(ServerConfig.ServerAddress, new JsonRPCParam(method, values));

    [NotForScripts]
    public static Task<JsonRPCReply> RequestLua(string url, JsonRPCParam param) => RequestWithFourParams(url, param);

    /// <summary>Calls a game server at the given address. Scripts know the method by this name, though it takes two parameters.</summary>
    public static async Task<JsonRPCReply> RequestWithFourParams(string url, JsonRPCParam param)
    {
        var reply = await RawRequest(url, param);
        ProcessLua(reply);
        return reply;
    }

    /// <summary>A call whose reply the scripts do not see.</summary>
    [NotForScripts]
    public static async Task<JsonRPCReply> RawRequest(string url, JsonRPCParam param)
    {
        var id = _id++;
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

    /// <summary>One HTTP exchange. No connection or no reply in time gives 400, an error status gives that status.</summary>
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

    /// <summary>Hands a reply to the Lua user profile. A script error is logged and does not affect the call.</summary>
    public static void ProcessLua(JsonRPCReply reply)
    {
        if (!LunoEnvManager.Exist) return;
        try
        {
            LunoEnvManager.Inst.ImportUserProfile(reply.Text);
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
    static void Reset() => (_id, showLog) = (0, null);
}
