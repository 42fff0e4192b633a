using System.Security.Cryptography;

namespace Servers.Sdk;

/// <summary>Six digits that prove, once, that the player can read an e-mail address or a phone.</summary>
sealed class VerifyCode(string usage, long sentAt)
{
    /// <summary>The usage of a code that was requested without a session: for signing in, registering or binding.</summary>
    public const string Open = "None";
    public const string ResetPassword = "ResetPass";
    public const int LifeSeconds = 600;
    const int ResendSeconds = 60;

    readonly string usage = usage;
    readonly long sentAt = sentAt;
    readonly string digits = RandomNumberGenerator.GetString("0123456789", 6);
    int triesLeft = 5;

    public static object? Send(Call call, string address, string usage)
    {
        var tooSoon = call.World.Codes.TryGetValue(address, out var last) && last.usage == usage && call.Now < last.sentAt + ResendSeconds;
        Refusal.Unless(!tooSoon, ErrorCode.VerifyCodeSendTooFrequent);
        var code = call.World.Codes[address] = new(usage, call.Now);
        call.Server.Outbox.Enqueue((address, code.digits));
        call.Server.Log?.Invoke($"Verification code for {address}: {code.digits}");
        return null;
    }

    /// <summary>Refuses the call unless its "verifyCode" is the pending one. With no usages given, any usage will do.</summary>
    public static object? Check(Call call, string address, params string[] usages)
    {
        if (!call.World.Codes.TryGetValue(address, out var code) || code.triesLeft == 0 || call.Now >= code.sentAt + LifeSeconds)
            throw new Refusal(ErrorCode.VerifyCodeIncorrect);
        if (code.digits == call["verifyCode"] && (usages.Length == 0 || usages.Contains(code.usage))) return null;

        code.triesLeft--;
        throw new Refusal(ErrorCode.VerifyCodeIncorrect);
    }

    /// <summary>Checks the code and uses it up. Make this a verb's last check, so that another refusal leaves the code valid.</summary>
    public static void Redeem(Call call, string address, params string[] usages)
    {
        Check(call, address, usages);
        call.World.Codes.Remove(address);
    }
}
