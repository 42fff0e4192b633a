using System.Globalization;

namespace Zarn;

/// <summary>Reads the claims of the player's own login token. The signature is not checked, because the servers enforce the claims.</summary>
public static class TokenHelper
{
    static readonly Dictionary<string, int> cacheAccessLevels = [];

    /// <summary>Decodes the payload, which is the second of the token's dot-separated parts. Throws if the token is malformed.</summary>
    public static TokenPayload GetTokenPayloadWithoutVerify(string token)
    {
        if (token.Split('.') is not [_, var payload, ..]) throw new ArgumentException("The token has no payload.");
        return Json.To<TokenPayload>(Base64Extensions.FromBase64UrlStringToUtf8(payload))
            ?? throw new ArgumentException("The token's payload is no JSON object.");
    }

    /// <summary>The player id in the token; 0 if it is missing or invalid.</summary>
    [PublicApi]
    public static long GetPlayerIdFromToken(string token) =>
        long.TryParse(GetTokenPayloadWithoutVerify(token).ClientId, CultureInfo.InvariantCulture, out var id) ? id : 0;

    public static int GetAccessLevelFromToken(string token) =>
        cacheAccessLevels.TryGetValue(token, out var level) ? level : cacheAccessLevels[token] = GetTokenPayloadWithoutVerify(token).AccessLevel;

    [ResetState]
    static void Reset() => cacheAccessLevels.Clear();
}
