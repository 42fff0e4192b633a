using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Servers.Sdk;

namespace Servers.Realtime;

/// <summary>A scripted client of the realtime server, to play another player. It is always ready for a battle.</summary>
public sealed class RealtimePuppet : IAsyncDisposable
{
    readonly ClientWebSocket socket = new();
    readonly ConcurrentDictionary<int, TaskCompletionSource<JsonNode>> pending = [];
    int lastId;

    /// <summary>Everything that the server sent by itself, oldest first.</summary>
    public ConcurrentQueue<JsonNode> Pushes { get; } = [];

    /// <param name="url">The web server's.</param>
    public static async Task<RealtimePuppet> LogIn(string url, Keys keys, int player)
    {
        var puppet = new RealtimePuppet();
        await puppet.socket.ConnectAsync(new(RealtimeServer.UrlAt(url)), default);
        _ = puppet.Read();
        var now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        var id = $"{player}";
        var end = now + 3600;
        var nonce = Secrets.NewToken();
        await puppet.Ok("login", new { version = "1", platform = "Official", region = "Global", channel = "official", cid = id, t = now, et = end, n = nonce, s = keys.SignLogin(id, now, end, nonce) });
        return puppet;
    }

    /// <param name="arguments">An object whose members are the arguments, in their order.</param>
    public async Task<JsonNode> Send(string command, object? arguments = null)
    {
        var id = Interlocked.Increment(ref lastId);
        var reply = pending[id] = new(TaskCreationOptions.RunContinuationsAsynchronously);
        await Write(id, command, arguments);
        return await reply.Task.WaitAsync(TimeSpan.FromSeconds(30));
    }

    /// <summary>The same for a command that must succeed.</summary>
    public async Task<JsonNode> Ok(string command, object? arguments = null)
    {
        var reply = await Send(command, arguments);
        return (int)reply["code"]! == 0 ? reply : throw new InvalidOperationException($"{command}: {reply.ToJsonString()}");
    }

    public async ValueTask DisposeAsync()
    {
        try
        {
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, "", default);
        }
        catch (WebSocketException)
        {
            // the server was first
        }

        socket.Dispose();
    }

    Task Write(int id, string command, object? arguments)
    {
        var message = new JsonObject { ["i"] = id };
        foreach (var (name, value) in JsonSerializer.SerializeToNode(arguments)?.AsObject() ?? []) message[name] = value?.DeepClone();
        message["cmd"] = command;
        return socket.SendAsync(Encoding.UTF8.GetBytes(message.ToJsonString()), WebSocketMessageType.Text, endOfMessage: true, default);
    }

    async Task Read()
    {
        var buffer = new byte[1 << 20];
        try
        {
            for (var length = 0; ;)
            {
                var part = await socket.ReceiveAsync(buffer.AsMemory(length), default);
                if (part.MessageType == WebSocketMessageType.Close) return;
                length += part.Count;
                if (!part.EndOfMessage) continue;
                var message = JsonNode.Parse(Encoding.UTF8.GetString(buffer, 0, length))!;
                Take(message);
                if ((string?)message["cmd"] == "PrepareToStartGame") await Write(Interlocked.Increment(ref lastId), "ReadyToStart", new { gid = (string)message["gid"]! });
                length = 0;
            }
        }
        catch (Exception error) when (error is WebSocketException or ObjectDisposedException or OperationCanceledException)
        {
            // the connection has ended
        }
    }

    void Take(JsonNode message)
    {
        if (message["i"] is { } id && pending.TryRemove((int)id, out var reply)) reply.SetResult(message);
        else if (message["cmd"] != null) Pushes.Enqueue(message);
    }
}
