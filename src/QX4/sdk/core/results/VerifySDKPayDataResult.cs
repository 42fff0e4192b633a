using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>The reply with the purchases that the server has verified in a store's payment result.</summary>
public class VerifySDKPayDataResult : ApiResult
{
    public VerifySDKPayDataResult() { }
    public VerifySDKPayDataResult(int errorCode, string? message) : base(errorCode, message) { }
    public VerifySDKPayDataResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }

    [JsonProperty("data", Order = 1), NotLogged] public List<Dictionary<string, string?>>? Data { get; set; }
}
