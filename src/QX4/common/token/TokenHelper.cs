using System.Globalization;

namespace Zarn;

/// <summary>Reads the claims of the player's own login token. It checks no signature: the servers enforce what the claims say.</summary>
public static class TokenHelper
{
    static readonly Dictionary<string, int> CacheAccessLevels = [];

    /// <summary>Decodes the second of the token's dot-separated parts. A malformed token throws.</summary>
    public static TokenPayload GetTokenPayloadWithoutVerify(string token)
    {
        if (token.Split('.') is not [_, var payload, ..]) throw new ArgumentException("The token has no payload.");
        return Json.To<TokenPayload>(Base64Extensions.FromBase64UrlStringToUtf8(payload))
            ?? throw new ArgumentException("The token's payload is no JSON object.");
    }

    /// <summary>0 when the id is missing or no number.</summary>
    public static long GetPlayerIdFromToken(string token) =>
        long.TryParse(GetTokenPayloadWithoutVerify(token).ClientId, CultureInfo.InvariantCulture, out var id) ? id : 0;

    public static int GetAccessLevelFromToken(string token) =>
        CacheAccessLevels.TryGetValue(token, out var level) ? level : CacheAccessLevels[token] = GetTokenPayloadWithoutVerify(token).AccessLevel;

    [ResetState]
    static void Reset() => CacheAccessLevels.Clear();
}
