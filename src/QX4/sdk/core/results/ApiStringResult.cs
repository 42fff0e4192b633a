using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>A reply with one text, such as decrypted user data.</summary>
public class ApiStringResult : ApiResult
{
    public ApiStringResult() { }
    public ApiStringResult(int errorCode, string? message) : base(errorCode, message) { }
    public ApiStringResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }

    [JsonProperty("data", Order = 1), NotLogged] public string? Data { get; set; }
}
