using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>The result of a call to the native SDK.</summary>
[NotForScripts]
public class VarnelResult
{
    public VarnelResult() { }

    public VarnelResult(int errorCode, object? data) => (Code, Data) = (errorCode, data);

    public VarnelResult(VarnelErrorCode errorCode, object? data) : this((int)errorCode, data) { }

    /// <summary>A shared success. Never change it.</summary>
    public static VarnelResult SuccessResult { get; } = new(0, "Success");

    [JsonProperty("code")] public int Code { get; set; }

    /// <summary>The returned data: a text, number, bool, JObject or JArray. It can contain login and purchase tokens.</summary>
    [JsonProperty("data"), NotLogged] public object? Data { get; set; }

    [JsonIgnore] public bool Success => Code == 0;
}
