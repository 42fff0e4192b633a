using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Servers;

/// <summary>A small web server on this machine only, with well and badly behaved answers.</summary>
public sealed class WebServer : IAsyncDisposable
{
    readonly WebApplication app;

    WebServer(WebApplication app) => this.app = app;

    /// <summary>With the port and without a slash at its end.</summary>
    public string Url => app.Urls.First();

    public string SocketUrl => Url.Replace("http", "ws") + "/socket";

    public Task Ended => app.WaitForShutdownAsync();

    public static async Task<WebServer> Start(int port = 0)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseUrls($"http://127.0.0.1:{port}");
        var app = builder.Build();
        app.UseWebSockets();
        app.Map("/echo", Echo);
        app.MapGet("/status/{code:int}", (int code) => Results.Text($"This is {code}.", statusCode: code));
        app.MapGet("/slow/{seconds:double}", async (double seconds, CancellationToken gone) => await Task.Delay(TimeSpan.FromSeconds(seconds), gone));
        app.MapGet("/file/{size:int}", (int size) => Results.Bytes(Bytes(size), enableRangeProcessing: true));
        app.MapGet("/broken/{size:int}", Break);
        app.Map("/socket", SocketServer.Run);
        await app.StartAsync();
        return new WebServer(app);
    }

    /// <summary>What /file sends: the same for each size.</summary>
    public static byte[] Bytes(int size)
    {
        var bytes = new byte[size];
        new Random(size).NextBytes(bytes);
        return bytes;
    }

    public async ValueTask DisposeAsync() => await app.DisposeAsync();

    static async Task Echo(HttpContext context)
    {
        using var reader = new StreamReader(context.Request.Body);
        var headers = context.Request.Headers.Select(header => $"{header.Key}: {header.Value}\n");
        context.Response.Headers["Echo-Code"] = "7";
        await context.Response.WriteAsync($"{context.Request.Method} {context.Request.QueryString}\n{string.Concat(headers)}\n{await reader.ReadToEndAsync()}");
    }

    static async Task Break(HttpContext context, int size)
    {
        context.Response.ContentLength = size;
        await context.Response.Body.WriteAsync(Bytes(size).AsMemory(0, size / 2));
        await context.Response.Body.FlushAsync();
        await Task.Delay(50);
        context.Abort();
    }
}
