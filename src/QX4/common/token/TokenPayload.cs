/*
 * Maps the short JSON keys of a token's payload to properties, from which TokenHelper takes the
 * player id and the access level.
 */
using Newtonsoft.Json;

namespace Zarn;

/// <summary>The claims of a login token.</summary>
public class TokenPayload
{
    public TokenPayload() { }

    /// <param name="ttl">Negative for a token that never expires.</param>
    public TokenPayload(string? clientId, int accessLevel, long startTime, int ttl)
    {
        ClientId = clientId;
        AccessLevel = accessLevel;
        Time = startTime;
        // 0 stands for "never", so a ttl of 0 differs from a negative one: with a start of 1000, a
        // ttl of 60 gives 1060, 0 gives 1000 and -1 gives 0.
        ExpireTime = ttl < 0 ? 0 : startTime + ttl;
    }

    [JsonProperty("t")] public long Time { get; set; }
    [JsonProperty("et")] public long ExpireTime { get; set; }
    [JsonProperty("utag")] public string? UTag { get; set; }

    /// <summary>The player's id in decimal.</summary>
    [JsonProperty("id")] public string? ClientId { get; set; }

    [JsonProperty("vid")] public string? DeviceId { get; set; }
    [JsonProperty("ip")] public long Ip { get; set; }
    [JsonProperty("act")] public string? AccountType { get; set; }
    [JsonProperty("age")] public int Age { get; set; }
    [JsonProperty("pi")] public string? Pi { get; set; }
    [JsonProperty("rnv")] public bool RealNameVerified { get; set; }
    /// <summary>
    /// RoleAccessLevelMgr casts this number to the AccessLevel enum, so the two must agree.
    /// </summary>
    [JsonProperty("acl")] public int AccessLevel { get; set; }
}
