using System.Text;

namespace OrrinEngine;

/// <summary>
/// A connection for messages both ways, which can be made again after it ended. Any thread may call. Events come on worker
/// threads, one after the other.
/// </summary>
public sealed class WebSocket(string url, params string[] protocols) : IDisposable
{
    readonly Lock door = new();
    WebSocketConnection? connection;

    public string Url { get; } = url;

    /// <summary>Packs messages where the server can unpack them. Takes effect with the next connection.</summary>
    public bool Compress { get; set; }

    /// <summary>How often the server is pinged, and how long it may take to answer a ping or a goodbye.</summary>
    internal TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(5);

    public WebSocketState State => connection?.State ?? WebSocketState.Closed;

    /// <summary>Open, and the server answers pings: one that falls silent counts as lost within ten seconds.</summary>
    public bool IsAlive => State == WebSocketState.Open;

    public event Action? Opened;

    public event Action<WebSocketMessage>? Received;

    /// <summary>What went wrong. <see cref="Closed"/> follows.</summary>
    public event Action<string>? Failed;

    /// <summary>Once for each <see cref="Connect"/>, also when no connection came about.</summary>
    public event Action<WebSocketEnd>? Closed;

    /// <summary>Whether nobody on the way can read along: the address begins with wss://, or leads to this machine.</summary>
    public static bool IsSafe(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var url) && (url.Scheme == Uri.UriSchemeWss || url.Scheme == Uri.UriSchemeWs && url.IsLoopback);

    /// <summary>Connects, after an end also anew. True once it is open, also when it was already; false while it closes.</summary>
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

    /// <summary>Sends after everything that was given before. False when it could not be handed over.</summary>
    public Task<bool> Send(string text) => Send(new WebSocketMessage(Encoding.UTF8.GetBytes(text), IsText: true));

    public Task<bool> Send(byte[] data) => Send(new WebSocketMessage(data, IsText: false));

    /// <summary>Says goodbye after all that was sent before. Without an answer the connection is cut after five seconds.</summary>
    /// <param name="code">The reason, which <see cref="Closed"/> repeats. The server sees 1000 for codes that may not travel: none, below 1000, 1006 and 1015.</param>
    public Task Close(ushort code = WebSocketEnd.NoStatus, string reason = "") => connection?.Close(code, reason) ?? Task.CompletedTask;

    /// <summary>Cuts the connection without a word.</summary>
    public void Dispose() => connection?.Cut();

    internal void OnOpened() => Raise(() => Opened?.Invoke());

    internal void OnReceived(WebSocketMessage message) => Raise(() => Received?.Invoke(message));

    internal void OnFailed(string error) => Raise(() => Failed?.Invoke(error));

    internal void OnClosed(WebSocketEnd end) => Raise(() => Closed?.Invoke(end));

    Task<bool> Send(WebSocketMessage message) => connection?.Send(message) ?? Task.FromResult(false);

    static void Raise(Action handlers) => Callback.Run(handlers);
}
