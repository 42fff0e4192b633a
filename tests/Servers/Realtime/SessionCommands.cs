using System.Globalization;
using Servers.Sdk;

namespace Servers.Realtime;

/// <summary>The login, and the server's clock.</summary>
static class SessionCommands
{
    public const string Login = "login";

    static int lastFd;

    public static readonly Command[] All =
    [
        new(Login, "version:text platform:text region:text channel:text cid:text t:integer et:integer n:text s:text", LogIn),
        new("timing", "", call => new { t = call.NowMs }),
    ];

    static object LogIn(RealtimeCall call)
    {
        if (!Secrets.Same(call["s"], call.Server.Keys.SignLogin(call["cid"], call.Long("t"), call.Long("et"), call["n"])))
            throw RealtimeCall.Refuse(RealtimeCode.SignatureFailed, "the signature is wrong");
        if (call.Long("et") < call.NowMs / 1000) throw RealtimeCall.Refuse(RealtimeCode.SignatureExpired);
        call.Server.Enter(call.Connection, int.Parse(call["cid"], CultureInfo.InvariantCulture));
        OnlineStateCommands.Report(call.Server, call.World, call.Connection);
        GroupCommands.Restore(call);
        call.Server.RepeatCall(call.World, call.Connection);
        return new { fd = Interlocked.Increment(ref lastFd) };
    }
}
