using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zarn;

/// <summary>One game server, as the state service lists it.</summary>
public class ServerUrl
{
    /// <summary>Later than any ping that ended, so that it is chosen last.</summary>
    public const int NeverPinged = int.MaxValue;

    public ServerUrl()
    {
    }

    public ServerUrl(string id, string url, bool isTest)
    {
        (Id, Url, IsTest) = (id, url, isTest);
        ParseUrl();
    }

    [JsonProperty("id", Required = Required.Always)]
    public string Id { get; set; }

    /// <summary>What players read; the id when it has no name.</summary>
    [JsonProperty("name")]
    public string? DisplayName { get => field ?? Id; set; }

    [JsonProperty("url", Required = Required.Always)]
    public string Url { get; set; }

    /// <summary>As the service reports it.</summary>
    [JsonProperty("state")]
    public int State { get; set; }

    /// <summary>Never chosen by itself.</summary>
    [JsonProperty("test")]
    public bool IsTest { get; set; }

    /// <summary>Paths and addresses that a proxy has under other names.</summary>
    [JsonProperty("reverseProxy")]
    public Dictionary<string, string>? ReverseProxy { get; set; }

    /// <summary>Without one the server is never pinged.</summary>
    [JsonProperty("pingAddress")]
    public string? PingAddress { get; set; }

    /// <summary>Milliseconds.</summary>
    [JsonIgnore]
    public int PingValue { get; set; } = NeverPinged;

    [JsonIgnore]
    public Uri Uri { get; private set; }

    public string GetReverseProxyUrl(string path)
    {
        if (ReverseProxy?.GetValueOrDefault(path) is not { } mapped) return path;
        Log.Info($"Using reverse proxy for path: {path} -> {mapped}");
        return mapped;
    }

    public override string ToString() => $"{DisplayName}{(Host.IsDevelopmentBuild ? $"({Url})" : "")}{(IsTest ? " 测试服 " : "")}";

    [OnDeserialized]
    void OnRead(StreamingContext context) => ParseUrl();

    void ParseUrl() => Uri = ServerConfig.GetUri(Url);
}
