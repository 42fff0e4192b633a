using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>A reply that carries one item. Failures leave it null, and so may a success.</summary>
public abstract class DataResult<T> : ApiResult where T : class
{
    protected DataResult() { }
    protected DataResult(int errorCode, string? message) : base(errorCode, message) { }
    protected DataResult(VarnelErrorCode errorCode, string? message) : base(errorCode, message) { }

    [JsonProperty("data", Order = 1)] public T? Data { get; set; }
}
