using System.Text;

namespace OrrinEngine;

/// <summary>A WebSocket client that can reconnect. Its methods are thread-safe. Events are raised on worker threads, one after another.</summary>
public sealed class WebSocket(string url, params string[] protocols) : IDisposable
{
    readonly Lock door = new();
    WebSocketConnection? connection;

    public string Url { get; } = url;

    /// <summary>Compresses messages if the server supports it. Takes effect with the next connection.</summary>
    public bool Compress { get; set; }

    /// <summary>How often the server is pinged, and how long it may take to answer a ping or a goodbye.</summary>
    internal TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(5);

    public WebSocketState State => connection?.State ?? WebSocketState.Closed;

    /// <summary>True if the connection is open and the server answers pings. A server that falls silent counts as lost within ten seconds.</summary>
    public bool IsAlive => State == WebSocketState.Open;

    public event Action? Opened;

    public event Action<WebSocketMessage>? Received;

    /// <summary>Raised with an error message when the connection fails. <see cref="Closed"/> follows.</summary>
    public event Action<string>? Failed;

    /// <summary>Raised once for each <see cref="Connect"/>, even if no connection was established.</summary>
    public event Action<WebSocketEnd>? Closed;

    /// <summary>True if nobody can intercept the connection: the address begins with wss://, or leads to this machine.</summary>
    public static bool IsSafe(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var url) && (url.Scheme == Uri.UriSchemeWss || url.Scheme == Uri.UriSchemeWs && url.IsLoopback);

    /// <summary>Connects or reconnects. True once the connection is open, or if it was already; false while it is closing.</summary>
    public Task<bool> Connect()
    {
        lock (door)
        {
            if (State == WebSocketState.Closing) return Task.FromResult(false);
            if (State == WebSocketState.Closed)
            {
                connection = new WebSocketConnection(this, protocols);
                connection.Begin();
            }

            return connection!.Opening;
        }
    }

    /// <summary>Sends a text after all messages queued before. False if it could not be sent.</summary>
    public Task<bool> Send(string text) => Send(new WebSocketMessage(Encoding.UTF8.GetBytes(text), IsText: true));

    public Task<bool> Send(byte[] data) => Send(new WebSocketMessage(data, IsText: false));

    /// <summary>Closes the connection after everything queued was sent. If the server doesn't answer, it is cut after five seconds.</summary>
    /// <param name="code">The reason, which <see cref="Closed"/> repeats. The server sees 1000 for codes that may not travel: none, below 1000, 1006 and 1015.</param>
    public Task Close(ushort code = WebSocketEnd.NoStatus, string reason = "") => connection?.Close(code, reason) ?? Task.CompletedTask;

    /// <summary>Cuts the connection without a closing handshake.</summary>
    public void Dispose() => connection?.Cut();

    internal void OnOpened() => Raise(() => Opened?.Invoke());

    internal void OnReceived(WebSocketMessage message) => Raise(() => Received?.Invoke(message));

    internal void OnFailed(string error) => Raise(() => Failed?.Invoke(error));

    internal void OnClosed(WebSocketEnd end) => Raise(() => Closed?.Invoke(end));

    Task<bool> Send(WebSocketMessage message) => connection?.Send(message) ?? Task.FromResult(false);

    static void Raise(Action handlers) => Callback.Run(handlers);
}
