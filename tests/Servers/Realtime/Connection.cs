using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace Servers.Realtime;

/// <summary>One client's socket, and what the server knows of the client until it leaves.</summary>
/// <param name="abort">Breaks the connection without a close.</param>
public sealed class Connection(WebSocket socket, Action abort)
{
    readonly Channel<string> outgoing = Channel.CreateUnbounded<string>(new() { SingleReader = true });
    (int Code, string Reason)? end;

    /// <summary>0 before the login.</summary>
    public int PlayerId { get; internal set; }

    /// <summary>Where the player is: 1 online, 2 in a group, 3 in a battle.</summary>
    public int OnlineState { get; set; } = 1;

    /// <summary>The players whose state this client wants to hear.</summary>
    public HashSet<int> Follows { get; } = [];

    /// <summary>The conversation id of the chat room that the client has joined.</summary>
    public string? ChatRoom { get; set; }

    /// <summary>0 in no team.</summary>
    public int TeamId { get; set; }

    /// <summary>Whether the client hears of changes of territory.</summary>
    public bool WantsTerritory { get; set; }

    /// <summary>Whether the client shows the lobby of match groups.</summary>
    public bool WantsLobby { get; set; }

    /// <summary>Whether the client follows the player's own territory-war group.</summary>
    public bool WantsWarGroups { get; set; }

    /// <summary>The cities whose groups the client follows.</summary>
    public HashSet<int> Cities { get; } = [];

    public bool WantsRaids { get; set; }

    /// <summary>Messages leave in the order of the calls, whoever makes them.</summary>
    internal void Send(string text) => outgoing.Writer.TryWrite(text);

    /// <summary>Closes after everything that was sent before.</summary>
    internal void Close(int code, string reason = "")
    {
        end = (code, reason);
        outgoing.Writer.TryComplete();
    }

    internal void Drop() => abort();

    /// <summary>Sends until the connection is closed.</summary>
    internal async Task Write()
    {
        try
        {
            await foreach (var text in outgoing.Reader.ReadAllAsync())
                await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, endOfMessage: true, default);
            if (end is var (code, reason)) await socket.CloseOutputAsync((WebSocketCloseStatus)code, reason, default);
            else await socket.CloseOutputAsync(socket.CloseStatus ?? WebSocketCloseStatus.Empty, socket.CloseStatusDescription, default);
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or InvalidOperationException or IOException)
        {
            // the client is gone
        }
    }

    /// <summary>The next message; null when the client has closed.</summary>
    internal async Task<string?> Read(byte[] buffer, CancellationToken gone)
    {
        for (var length = 0; ;)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), gone);
            if (part.MessageType == WebSocketMessageType.Close) return null;
            length += part.Count;
            if (part.EndOfMessage) return Encoding.UTF8.GetString(buffer, 0, length);
        }
    }

    /// <summary>Lets <see cref="Write"/> answer the client's close.</summary>
    internal void End() => outgoing.Writer.TryComplete();
}
