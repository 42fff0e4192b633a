using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>The reply with the token for a correct verification code.</summary>
public class SessionResult : ApiResult
{
    public SessionResult() { }
    public SessionResult(int errorCode, string? message) : base(errorCode, message) { }
    public SessionResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }

    [JsonProperty("data", Order = 1)] public string? Session { get; set; }
}
