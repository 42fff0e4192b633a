using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>The data that every login and registration returns. In JSON, its members follow those of the profile.</summary>
public class LoginData : UserData
{
    [JsonProperty(Order = 1)] public string? RoleId { get; set; }
    [JsonProperty(Order = 1)] public int RoleState { get; set; }
    [JsonProperty(Order = 1)] public List<RoleInfo>? RoleInfos { get; set; }
    [JsonProperty(Order = 1), NotForScripts] public string? SessionToken { get; set; }

    /// <summary>The token for the game server. Replies may lack it and the role id.</summary>
    [JsonProperty(Order = 1)] public string? UserToken { get; set; }

    [JsonProperty(Order = 1)] public bool IsAuthenticatedAccount { get; set; }

    /// <summary>True if the session may be saved for the next start.</summary>
    [JsonProperty(Order = 1)] public bool SaveSessionToken { get; set; }

    [JsonProperty(Order = 1)] public CouponActivityData? CouponActivityData { get; set; }
    [JsonProperty(Order = 1), NotLogged] public Dictionary<string, string>? ExtraData { get; set; }
}
