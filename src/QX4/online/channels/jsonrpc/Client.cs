namespace Zarn;

/// <summary>
/// Calls to the game server for pages: input is blocked while they run, and a network failure opens the disconnect page, unless the player has signed out
/// meanwhile.
/// </summary>
public static class Client
{
    public static Task<JsonRPCResult> Request(string method, params object?[] values) =>
        Checked(PageHelperProxy.WithoutInput(() => AsyncJsonRPC.Request(method, values)), result => result.Code);

    public static Task<JsonRPCReply> RequestLua(string method, params object?[] values) =>
        Checked(PageHelperProxy.WithoutInput(() => AsyncJsonRPC.RequestLua(method, values)), reply => reply.Code);

    /// <summary>Calls a method without blocking the player's input.</summary>
    public static Task<JsonRPCReply> RequestWithoutMaskLua(string method, params object?[] values) =>
        Checked(AsyncJsonRPC.RequestLua(method, values), reply => reply.Code);

    public static bool IsNetworkError(int code) => code is >= 400 and <= 505;

    static async Task<T> Checked<T>(Task<T> call, Func<T, int> codeOf)
    {
        var session = Identifys.UserToken;
        var reply = await call;
        if (IsNetworkError(codeOf(reply)) && session == Identifys.UserToken) PageHelperProxy.ShowDisconnectPage(codeOf(reply));
        return reply;
    }
}
