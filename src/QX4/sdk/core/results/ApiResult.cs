using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>How a call to the SDK server ended: its reply, or a failure of the transport.</summary>
public class ApiResult
{
    public ApiResult() { }

    public ApiResult(int errorCode, string? message) => (Code, Msg) = (errorCode, message);

    public ApiResult(VarnelErrorCode errorCode, string? message) : this((int)errorCode, message) { }

    /// <summary>Shared: never change it.</summary>
    public static ApiResult TimeoutResult { get; } = new(VarnelErrorCode.Timeout, "请求超时");

    /// <summary>0, a <see cref="VarnelErrorCode"/>, or a code that only the server knows.</summary>
    [JsonProperty("code")] public int Code { get; set; }

    [JsonProperty("msg")] public string? Msg { get; set; }

    [JsonIgnore] public bool Successful => Code == 0;
}
