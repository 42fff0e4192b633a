using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zarn;

/// <summary>A game server in the state service's list.</summary>
public class ServerUrl
{
    /// <summary>The <see cref="PingValue"/> of a server that was never pinged. It is larger than any real ping, so that such servers are chosen last.</summary>
    public const int NeverPinged = int.MaxValue;

    public ServerUrl()
    {
    }

    public ServerUrl(string id, string url, bool isTest)
    {
        Id = id;
        Url = url;
        IsTest = isTest;
        ParseUrl();
    }

    [JsonProperty("id", Required = Required.Always)]
    public string Id { get; set; }

    /// <summary>The server's name for players; its id if it has none.</summary>
    [JsonProperty("name")]
    public string? DisplayName { get => field ?? Id; set; }

    [JsonProperty("url", Required = Required.Always)]
    public string Url { get; set; }

    /// <summary>The state reported by the state service.</summary>
    [JsonProperty("state")]
    public int State { get; set; }

    /// <summary>A test server, which is never selected automatically.</summary>
    [JsonProperty("test")]
    public bool IsTest { get; set; }

    /// <summary>Paths and addresses that a reverse proxy offers under other names.</summary>
    [JsonProperty("reverseProxy")]
    public Dictionary<string, string>? ReverseProxy { get; set; }

    /// <summary>The address to ping; without one, the server is never pinged.</summary>
    [JsonProperty("pingAddress")]
    public string? PingAddress { get; set; }

    /// <summary>Round-trip time in milliseconds.</summary>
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
