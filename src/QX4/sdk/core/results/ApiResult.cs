using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>The result of a call to the SDK server: its reply, or a transport failure.</summary>
public class ApiResult
{
    public ApiResult() { }

    public ApiResult(int errorCode, string? message) => (Code, Msg) = (errorCode, message);

    public ApiResult(VarnelErrorCode errorCode, string? message) : this((int)errorCode, message) { }

    /// <summary>A shared timeout failure. Never change it.</summary>
    public static ApiResult TimeoutResult { get; } = new(VarnelErrorCode.Timeout, "请求超时");

    /// <summary>The result code: 0 for success, a <see cref="VarnelErrorCode"/>, or a code known only to the server.</summary>
    [JsonProperty("code")] public int Code { get; set; }

    [JsonProperty("msg")] public string? Msg { get; set; }

    [JsonIgnore] public bool Successful => Code == 0;
}
