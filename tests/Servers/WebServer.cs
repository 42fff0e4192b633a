using System.Collections.Concurrent;
using System.IO.Compression;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Servers.Game;
using Servers.Realtime;
using Servers.Sdk;

namespace Servers;

/// <summary>A small web server on this machine only, with well and badly behaved answers.</summary>
public sealed class WebServer : IAsyncDisposable
{
    readonly WebApplication app;

    WebServer(WebApplication app) => this.app = app;

    /// <summary>With the port and without a slash at its end.</summary>
    public string Url => app.Urls.First();

    public string SocketUrl => Url.Replace("http", "ws") + "/socket";

    /// <summary>Its files are offered below /package, also from their middle on.</summary>
    public string? PackageFolder { get; set; }

    /// <summary>So many of the next package files break off half-way.</summary>
    public int PackageBreaks { get; set; }

    /// <summary>Bytes a second of each package file; 0 is as fast as it goes.</summary>
    public int PackageSpeed { get; set; }

    /// <summary>Paths below /package that were asked for.</summary>
    public ConcurrentQueue<string> PackageRequests { get; } = [];

    public StateService State { get; } = new();

    public string ConsoleUrl => Url.Replace("http", "ws") + "/console";

    public ConsoleServer Console { get; } = new();

    public Task Ended => app.WaitForShutdownAsync();

    /// <param name="sdk">An account and payment server to host on the same port, together with its game and realtime servers.</param>
    public static async Task<WebServer> Start(int port = 0, SdkServer? sdk = null)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseShutdownTimeout(TimeSpan.FromSeconds(1)); // open WebSockets would delay Ctrl+C by 30 s
        builder.WebHost.UseUrls($"http://127.0.0.1:{port}");
        var app = builder.Build();
        app.UseWebSockets();
        app.Map("/echo", Echo);
        app.Map("/text", (string text) => text);
        app.Map("/status/{code:int}", (int code) => Results.Text($"This is {code}.", statusCode: code));
        app.Map("/slow/{seconds:double}", async (double seconds, CancellationToken gone) => await Task.Delay(TimeSpan.FromSeconds(seconds), gone));
        app.MapGet("/file/{size:int}", (int size) => Results.Bytes(Bytes(size), enableRangeProcessing: true));
        app.MapGet("/broken/{size:int}", Break);
        app.MapGet("/gzip/{megabytes:int}", SendCompressedZeros);
        app.Map("/socket", SocketServer.Run);
        var server = new WebServer(app);
        app.MapGet("/package/{**path}", server.SendPackageFile);
        app.MapPost(StateService.Path, (Delegate)server.State.Answer);
        app.Map("/console", server.Console.Serve);
        if (sdk != null)
        {
            sdk.HostIn(app);
            new GameServer(sdk).HostIn(app);
            sdk.Realtime.HostIn(app);
        }

        await app.StartAsync();
        return server;
    }

    /// <summary>What /file sends: the same for each size.</summary>
    public static byte[] Bytes(int size)
    {
        var bytes = new byte[size];
        new Random(size).NextBytes(bytes);
        return bytes;
    }

    /// <summary>Writes the settings with which a game plays on this server. Its --settings takes the file.</summary>
    /// <param name="url">Where the game reaches this server, if not at <see cref="Url"/>.</param>
    public void WriteClientSettings(string path, SdkServer sdk, int roomPort, string? url = null)
    {
        url ??= Url;
        const string methods = "methods.json";
        var folder = Path.GetDirectoryName(Path.GetFullPath(path))!;
        JsonFile.Write(folder, methods, GameServer.DescribeMethods());
        JsonFile.Write(folder, Path.GetFileName(path), new
        {
            server = new { state = url + StateService.Path, stateKey = State.Key, room = "127.0.0.1", roomPort, realtime = RealtimeServer.UrlAt(url) },
            sdk = sdk.ClientSettings(url),
            dev = new { apiList = Path.Combine(folder, methods) },
        });
    }

    public async ValueTask DisposeAsync() => await app.DisposeAsync();

    async Task<IResult> SendPackageFile(string path, HttpContext context)
    {
        PackageRequests.Enqueue(path);
        var location = Path.GetFullPath(Path.Combine(PackageFolder ?? "", path));
        if (PackageFolder == null || !location.StartsWith(Path.GetFullPath(PackageFolder) + Path.DirectorySeparatorChar, StringComparison.Ordinal) || !File.Exists(location))
            return Results.NotFound();
        if (!path.StartsWith("files/", StringComparison.Ordinal)) return Results.File(location);
        if (PackageBreaks <= 0)
            return PackageSpeed > 0 ? Results.Stream(new SlowFile(location, PackageSpeed), enableRangeProcessing: true) : Results.File(location, enableRangeProcessing: true);

        PackageBreaks--;
        await SendHalf(context, await File.ReadAllBytesAsync(location));
        return Results.Empty;
    }

    static async Task Echo(HttpContext context)
    {
        using var reader = new StreamReader(context.Request.Body);
        var headers = context.Request.Headers.Select(header => $"{header.Key}: {header.Value}\n");
        context.Response.Headers["Echo-Code"] = "7";
        context.Response.Headers["JsonRPC-Code"] = context.Request.Query["code"];
        await context.Response.WriteAsync($"{context.Request.Method} {context.Request.QueryString}\n{string.Concat(headers)}\n{await reader.ReadToEndAsync()}");
    }

    /// <summary>A small reply that is huge once it is decompressed.</summary>
    static async Task SendCompressedZeros(HttpContext context, int megabytes)
    {
        context.Response.Headers.ContentEncoding = "gzip";
        await using var gzip = new GZipStream(context.Response.Body, CompressionLevel.Fastest);
        var zeros = new byte[1 << 20];
        for (var i = 0; i < megabytes; i++) await gzip.WriteAsync(zeros);
    }

    static Task Break(HttpContext context, int size) => SendHalf(context, Bytes(size));

    static async Task SendHalf(HttpContext context, byte[] content)
    {
        context.Response.ContentLength = content.Length;
        await context.Response.Body.WriteAsync(content.AsMemory(0, content.Length / 2));
        await context.Response.Body.FlushAsync();
        await Task.Delay(50);
        context.Abort();
    }
}
