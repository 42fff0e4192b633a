using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>How a call to the native SDK ended.</summary>
[NotForScripts]
public class VarnelResult
{
    public VarnelResult() { }

    public VarnelResult(int errorCode, object? data) => (Code, Data) = (errorCode, data);

    public VarnelResult(VarnelErrorCode errorCode, object? data) : this((int)errorCode, data) { }

    /// <summary>Shared: never change it.</summary>
    public static VarnelResult SuccessResult { get; } = new(0, "Success");

    [JsonProperty("code")] public int Code { get; set; }

    /// <summary>A text, a number, a flag, a JObject or a JArray. It can hold login and purchase tokens.</summary>
    [JsonProperty("data"), NotLogged] public object? Data { get; set; }

    [JsonIgnore] public bool Success => Code == 0;
}
