using Microsoft.AspNetCore.Http;

namespace Servers.Sdk;

/// <summary>Verbs for which a real server asks a third party. Here they are checked, get a fixed answer and change nothing.</summary>
static class FixedVerbs
{
    public static readonly Verb[] All =
    [
        new("setrealnameid", "sessionToken realNameId", SignedIn(_ => null)),
        new("updatethirdpartaccountinfo", "sessionToken accountType accountInfo", SignedIn(_ => null)),
        new("getcountrycallingcode", "", call => Text(call, "86")),
        new("getgameurl", "game channelId", call => Text(call, "")), // empty: the game has no page
        new("decryptwxminidata", "sessionToken encryptedData iv", SignedIn(_ => "{}")),
        new("getwechatminiopenid", "sessionToken", SignedIn(account => $"openid-{account.RoleId}")),
        new("sendwxminisubscribemessage", "roleId templateId data page miniprogramState lang", _ => null) { FreeText = "page" },
        new("wechatcontentreview", "roleId content scene title nickName signature", _ => "pass"),
        new("getwechatminiurlscheme", "appName", call => $"minigame://{Uri.EscapeDataString(call["appName"])}"),
    ];

    static Func<Call, object?> SignedIn(Func<Account, object?> answer) => call => answer(call.Account);

    static IResult Text(Call call, string text)
    {
        Refusal.Unless(call.Header("Accept") == "text/plain", ErrorCode.ApiParameterError, "Accept is not text/plain");
        return Results.Text(text);
    }
}
