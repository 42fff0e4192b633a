using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>The purchases that the server found in a store's pay result.</summary>
public class VerifySDKPayDataResult : ApiResult
{
    public VerifySDKPayDataResult() { }
    public VerifySDKPayDataResult(int errorCode, string? message) : base(errorCode, message) { }
    public VerifySDKPayDataResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }

    [JsonProperty("data", Order = 1), NotLogged] public List<Dictionary<string, string?>>? Data { get; set; }
}
