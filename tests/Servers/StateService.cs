using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Servers.Game;

namespace Servers;

/// <summary>Tells clients at their start what to do: upgrade, take which assets, play on which servers.</summary>
public sealed class StateService
{
    public const string Path = "/state/getstate";

    /// <summary>What requests are signed with.</summary>
    public string Key { get; set; } = "local";

    /// <summary>Makes the reply, from the server's own address.</summary>
    public Func<string, object?> Reply { get; set; } = url => Describe(url);

    /// <summary>The bodies of all requests whose signature was right.</summary>
    public ConcurrentQueue<string> Requests { get; } = [];

    /// <param name="hasAssets">Assets come from this server, in the version that its package folder offers.</param>
    public static object Describe(string url, bool hasAssets = true) => new
    {
        state = new { open = true },
        url = new { ServerList = new[] { new { id = "local", name = "Local", url = url + GameServer.Path, state = 1 } } },
        assetCDN = hasAssets ? $"{url}/package/" : "",
        apiKeys = new { },
    };

    internal async Task<IResult> Answer(HttpContext context)
    {
        using var reader = new StreamReader(context.Request.Body);
        var body = await reader.ReadToEndAsync();
        var headers = context.Request.Headers;
        var inner = Digest($"{headers["app"]}{body}{headers["timestamp"]}{headers["nonce"]}");
        if (headers["sign"] != Digest(inner + Key)) return Results.Text("The signature is wrong.", statusCode: StatusCodes.Status403Forbidden);
        Requests.Enqueue(body);
        return Results.Json(Reply($"http://{context.Request.Host}"), JsonSerializerOptions.Default);
    }

    internal static string Digest(string text) => Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
