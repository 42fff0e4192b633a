using System.Globalization;
using System.Text.RegularExpressions;
using UIBinding;

namespace Zarn.Realtime;

/// <summary>The socket of the realtime channel. Its events are raised on the main thread.</summary>
public partial class WebSocketClient
{
    const string Heartbeat = "{}";

    WebSocket? ws;
    int eventCount;

    /// <summary>Raised with the close code and reason. The third value is always null.</summary>
    public event Action<int, string, string?>? OnClosed;

    public event Action<string>? OnMessage;

    /// <summary>Logs every message except heartbeats, with signatures and tokens masked.</summary>
    public bool LogEventMsg { get; set; }

    /// <summary>The minimum level of the socket's own log messages.</summary>
    public LogLevel LogLevel { private get; set; } = LogLevel.Error;

    /// <summary>The address of the last <see cref="Connect"/>.</summary>
    public string? Url { get; private set; }

    public bool IsOpen => ws is { IsAlive: true };

    /// <summary>Connects. True once the socket is open, or if it was already. False if it can't be opened, or is still connecting or closing.</summary>
    public async Task<bool> Connect(string url)
    {
        if (ws != null)
        {
            Log.Info($"Connect {url} {ws.State}");
            if (ws.State == WebSocketState.Open) return true;
            if (ws.State != WebSocketState.Closed)
            {
                Log.Warning($"ReadyState:{ws.State} 不正确");
                return false;
            }
        }

        if (ws == null || Url != url) ws = new WebSocket(url) { Compress = true };
        Url = url;
        return await Open(ws);
    }

    /// <summary>Sends a text. Any thread may call it.</summary>
    public void Send(string text)
    {
        if (text != Heartbeat) Trace($"Send : {text}");
        ws?.Send(text);
    }

    public void Close()
    {
        Trace("Close");
        ws?.Close();
    }

    public void Close(ushort code)
    {
        Trace("Close");
        ws?.Close(code);
    }

    [PublicApi]
    public string DebugWebSocket() => ws == null ? "" : $"url={Url}\nIsAlive={ws.IsAlive}\nEventCount={eventCount}\n";

    /// <summary>Hides what the log must not hold: besides the usual secrets, those with names too short for <see cref="Secrets"/>.</summary>
    internal static string Mask(string text) => Secrets.Mask(SecretMembers().Replace(text, "$1\"***\""));

    /// <summary>Opened is raised before anything is received, so that the handlers attached there miss nothing.</summary>
    Task<bool> Open(WebSocket socket)
    {
        var opening = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        socket.Opened += OnOpen;
        socket.Failed += OnWebSocketError;
        socket.Closed += OnCloseBeforeOpen;
        socket.Connect();
        return opening.Task;

        void OnOpen()
        {
            Trace($"onOpen {DateTimeEngine.GetUnixTime()}");
            Detach();
            AddWebSocketEvent(socket);
            opening.SetResult(true);
        }

        void OnCloseBeforeOpen(WebSocketEnd end)
        {
            Trace($"onClose {end.Code}");
            Detach();
            opening.SetResult(false);
        }

        void Detach()
        {
            socket.Opened -= OnOpen;
            socket.Failed -= OnWebSocketError;
            socket.Closed -= OnCloseBeforeOpen;
        }
    }

    void AddWebSocketEvent(WebSocket socket)
    {
        socket.Received += OnWebSocketMessage;
        socket.Failed += OnWebSocketError;
        socket.Closed += OnWebSocketClose;
        Trace($"AddWebSocketEvent : {Interlocked.Increment(ref eventCount)}");

        void OnWebSocketClose(WebSocketEnd end)
        {
            Trace($"OnWebSocketClose {end.Code} {end.Reason} {end.WasClean}");
            socket.Received -= OnWebSocketMessage;
            socket.Failed -= OnWebSocketError;
            socket.Closed -= OnWebSocketClose;
            Trace($"RemoveWebSocketEvent : {Interlocked.Decrement(ref eventCount)}");
            MainThreadDispatcher.DispatchToMainThread(() => OnClosed?.Invoke(end.Code, end.Reason, null));
        }
    }

    void OnWebSocketMessage(WebSocketMessage message)
    {
        var text = message.Text;
        MainThreadDispatcher.DispatchToMainThread(() =>
        {
            if (LogEventMsg && text != Heartbeat) Trace($"OnWebSokectMessage {Unescape(text)}");
            OnMessage?.Invoke(text);
        });
    }

    /// <summary>Logs an error. The connection is always closed afterwards.</summary>
    void OnWebSocketError(string error)
    {
        if (LogLevel <= LogLevel.Error) Log.Error($"{Url}: {error}");
    }

    void Trace(string text)
    {
        if (LogEventMsg) Log.Info(Mask(text));
    }

    static string Unescape(string text) => Escapes().Replace(text, escape => $"{(char)ushort.Parse(escape.ValueSpan[2..], NumberStyles.HexNumber)}");

    [GeneratedRegex(@"\\[uU][0-9a-fA-F]{4}")]
    private static partial Regex Escapes();

    /// <summary>Matches the secrets: the login's signature and nonce, and the data for entering a battle room.</summary>
    [GeneratedRegex("""("(?:s|n|data|roomData|token|ticket)"\s*:\s*)"(?:\\.|[^"\\])*"?""")]
    private static partial Regex SecretMembers();
}
