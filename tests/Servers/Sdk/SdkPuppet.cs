using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Servers.Sdk;

/// <summary>A scripted device that signs its requests as the game does, with code of its own.</summary>
public sealed class SdkPuppet(string url, Keys keys, string device = "desk")
{
    static readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false }) { Timeout = TimeSpan.FromSeconds(60) };

    /// <summary>Headers to send in place of the correct ones. The signature covers a replaced timestamp or nonce.</summary>
    public Dictionary<string, string> Headers { get; } = [];

    public string Encrypt(string password)
    {
        using var rsa = RSA.Create();
        rsa.FromXmlString(keys.PublicKeyXml());
        return Convert.ToBase64String(rsa.Encrypt(Encoding.UTF8.GetBytes(password), RSAEncryptionPadding.Pkcs1));
    }

    /// <summary>Sends a verb, such as "user/getuserdata", and returns the reply's body. An HTTP failure throws.</summary>
    public async Task<string> Post(string path, IEnumerable<(string Name, string Value)> fields, CancellationToken cancel = default)
    {
        var body = string.Join('&', fields.Select(field => $"{field.Name}={WebUtility.UrlEncode(field.Value)}"));
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{url}/varnelv2_server/{path}");
        request.Content = new StringContent(body, Encoding.UTF8, "application/x-www-form-urlencoded");
        var headers = new Dictionary<string, string>(Headers);
        headers.TryAdd("deviceId", device);
        headers.TryAdd("deviceName", Convert.ToBase64String(Encoding.UTF8.GetBytes($"The {device}")));
        headers.TryAdd("appId", keys.AppId);
        headers.TryAdd("timestamp", $"{DateTimeOffset.UtcNow.ToUnixTimeMilliseconds()}");
        headers.TryAdd("nonce", $"{Guid.NewGuid():N}");
        headers.TryAdd("sign", Md5(Md5(headers["appId"] + body + headers["timestamp"] + headers["nonce"]) + keys.AppKey));
        foreach (var (name, value) in headers) request.Headers.Add(name, value);
        using var response = await http.SendAsync(request, cancel);
        return await response.EnsureSuccessStatusCode().Content.ReadAsStringAsync(cancel);
    }

    /// <summary>Sends a verb by its name, with values in the order of its fields, and returns the JSON reply.</summary>
    public async Task<JsonNode> Send(string verb, params string[] values)
    {
        var (path, known) = SdkServer.Verbs.Single(entry => entry.Value.Name == verb);
        return JsonNode.Parse(await Post(path, known.FieldNames.Zip(values)))!;
    }

    /// <summary>Reports a payment as the store does, without the client's help.</summary>
    public async Task NotifyAsStore(string orderNo)
    {
        using var response = await http.PostAsync(url + SdkServer.StorePath, new StringContent(keys.PayResult(orderNo)));
        response.EnsureSuccessStatusCode();
    }

    static string Md5(string text) => Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
