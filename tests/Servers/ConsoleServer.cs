using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http;

namespace Servers;

/// <summary>A developer's console: games connect to it, and scripts that it sends run in all of them.</summary>
public sealed class ConsoleServer
{
    readonly ConcurrentDictionary<WebSocket, int> games = [];
    int requests;

    /// <summary>What a game said, except that it is still there.</summary>
    public event Action<string>? Received;

    public Task Run(string script) => Send(JsonSerializer.Serialize(new { cmd = "EXEC-LUA", mId = Interlocked.Increment(ref requests), script }));

    public async Task Send(string message)
    {
        foreach (var game in games.Keys)
        {
            try
            {
                await game.SendAsync(Encoding.UTF8.GetBytes(message), WebSocketMessageType.Text, endOfMessage: true, default);
            }
            catch (WebSocketException)
            {
                // it has just gone
            }
        }
    }

    /// <summary>Breaks all connections.</summary>
    public void Drop()
    {
        foreach (var game in games.Keys) game.Abort();
    }

    internal async Task Serve(HttpContext context)
    {
        using var game = await context.WebSockets.AcceptWebSocketAsync();
        games[game] = 0;
        try
        {
            var buffer = new byte[1 << 20];
            while (await game.ReceiveAsync(buffer, context.RequestAborted) is { MessageType: WebSocketMessageType.Text } part)
            {
                var message = Encoding.UTF8.GetString(buffer, 0, part.Count);
                if (message == "{}") await game.SendAsync("{}"u8.ToArray(), WebSocketMessageType.Text, endOfMessage: true, default);
                else Received?.Invoke(message);
            }

            await game.CloseOutputAsync(game.CloseStatus ?? WebSocketCloseStatus.Empty, null, default);
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException)
        {
            // it is gone
        }
        finally
        {
            games.TryRemove(game, out _);
        }
    }
}
