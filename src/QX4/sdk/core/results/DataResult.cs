using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>A reply with one data object. It is null after a failure, and can be null after a success.</summary>
public abstract class DataResult<T> : ApiResult where T : class
{
    protected DataResult() { }
    protected DataResult(int errorCode, string? message) : base(errorCode, message) { }
    protected DataResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }

    [JsonProperty("data", Order = 1)] public T? Data { get; set; }
}
