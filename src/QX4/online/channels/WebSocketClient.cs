using UIBinding;

namespace Zarn.Network;

/// <summary>A WebSocket for scripts. All events are raised on the main thread.</summary>
public class WebSocketClient
{
    /// <summary>Raised with the close reason when the connection ends.</summary>
    public event Action<string>? OnClosed;

    public event Action<string>? OnError;

    public event Action<string>? OnMessage;

    public event Action? OnOpen;

    public WebSocket? Ws { get; private set; }

    public WebSocketState ReadyState => Ws?.State ?? WebSocketState.Closed;

    public bool IsAlive => Ws is { IsAlive: true };

    public bool IsOpen => ReadyState == WebSocketState.Open;

    /// <summary>Connects, and replaces an existing connection without reporting its end. Events report the result.</summary>
    public void Connect(string url)
    {
        ManualClose();
        var socket = Ws = new WebSocket(url);
        socket.Opened += RaiseOpen;
        socket.Received += RaiseMessage;
        socket.Failed += RaiseError;
        socket.Closed += RaiseClosed;
        socket.Connect();
    }

    /// <summary>Closes the connection without raising <see cref="OnClosed"/>.</summary>
    public void ManualClose()
    {
        if (Ws is not { IsAlive: true } socket) return;
        socket.Opened -= RaiseOpen;
        socket.Received -= RaiseMessage;
        socket.Failed -= RaiseError;
        socket.Closed -= RaiseClosed;
        socket.Close();
    }

    /// <summary>Sends a text. It is dropped while the connection isn't open.</summary>
    public void Send(string text)
    {
        if (IsOpen) Ws!.Send(text);
    }

    void RaiseOpen() => MainThreadDispatcher.DispatchToMainThread(() => OnOpen?.Invoke());

    void RaiseMessage(WebSocketMessage message) => MainThreadDispatcher.DispatchToMainThread(() => OnMessage?.Invoke(message.Text));

    void RaiseError(string error) => MainThreadDispatcher.DispatchToMainThread(() => OnError?.Invoke(error));

    void RaiseClosed(WebSocketEnd end) => MainThreadDispatcher.DispatchToMainThread(() => OnClosed?.Invoke(end.Reason));
}
