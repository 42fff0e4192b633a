using System.Net.WebSockets;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Servers;

/// <summary>Sends every message back, or ends the connection in the way a message asks for.</summary>
static class SocketServer
{
    public static async Task Run(HttpContext context)
    {
        using var socket = await context.WebSockets.AcceptWebSocketAsync(new WebSocketAcceptContext { DangerousEnableCompression = true });
        var buffer = new byte[1 << 20];
        var length = 0;
        while (socket.State == WebSocketState.Open)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), context.RequestAborted);
            length += part.Count;
            if (part.MessageType == WebSocketMessageType.Close)
                await socket.CloseOutputAsync(socket.CloseStatus ?? WebSocketCloseStatus.Empty, socket.CloseStatusDescription, default);
            else if (part.EndOfMessage)
                await Answer(context, socket, buffer.AsMemory(0, length), part.MessageType);

            if (part.EndOfMessage) length = 0;
        }
    }

    static async Task Answer(HttpContext context, System.Net.WebSockets.WebSocket socket, ReadOnlyMemory<byte> message, WebSocketMessageType type)
    {
        var words = message.Length < 100 ? Encoding.UTF8.GetString(message.Span).Split(' ') : [];
        switch (words)
        {
            case ["close", var code, var reason]:
                await socket.CloseAsync((WebSocketCloseStatus)int.Parse(code), reason, default);
                break;
            case ["drop"]:
                context.Abort();
                break;
            case ["silence"]:
                await Task.Delay(Timeout.Infinite, context.RequestAborted);
                break;
            default:
                await socket.SendAsync(message, type, endOfMessage: true, default);
                break;
        }
    }
}
