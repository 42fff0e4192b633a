using Timer = System.Timers.Timer;

namespace Zarn.Realtime;

/// <summary>Heartbeat, timeouts, closing and reconnecting.</summary>
public partial class Realtime
{
    /// <summary>Starts or stops listening to the socket.</summary>
    public void ToggleNotification(bool toggle)
    {
        if (toggle == listening) return;
        listening = toggle;
        if (toggle)
        {
            WebSocketClient.OnClosed += OnClosed;
            WebSocketClient.OnMessage += OnMessage;
        }
        else
        {
            WebSocketClient.OnClosed -= OnClosed;
            WebSocketClient.OnMessage -= OnMessage;
        }
    }

    /// <summary>Starts or stops the heartbeat. A running heartbeat keeps its interval.</summary>
    /// <param name="interval">Milliseconds.</param>
    public void ToggleHeartBeating(bool toggle, int interval, string beatText)
    {
        (heartBeatingToggle, beatPacket) = (toggle, beatText);
        if (toggle && heartBeatingTimer == null)
        {
            heartBeatingTimer = new Timer(interval);
            heartBeatingTimer.Elapsed += (_, _) => webSocketController?.Send(beatPacket);
            heartBeatingTimer.Start();
        }
        else if (!toggle)
        {
            heartBeatingTimer?.Dispose();
            heartBeatingTimer = null;
        }
    }

    void OnMessage(string text)
    {
        lastMsgTime = DateTimeEngine.GetUnixTime();
        if (text == beatPacket) return;
        try
        {
            OnMessageReceived?.Invoke(text);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
    }

    void CloseWhenSilent()
    {
        if (!heartBeatingToggle || lastMsgTime is 0 or SilenceHandled || MsgIntervalTime <= DisconnectInterval) return;
        Log.Info("服务端长时间无数据过来,主动断线");
        lastMsgTime = SilenceHandled;
        WebSocketClient.Close(ErrorCode.ClientTimeoutDisconnect);
    }

    void OnClosed(int code, string reason, string? detail)
    {
        State = Status.Offline;
        Dispose();
        sessionConflict |= code == ErrorCode.SessionConflict;
        unwanted = ErrorCode.IsFinal(code);
        try
        {
            OnDisconnected?.Invoke(code, reason, detail);
        }
        finally
        {
            if (!unwanted && !reconnecting) Reconnect().Forget();
        }
    }

    /// <summary>Tries until it succeeds or is no longer wanted. Whoever started a login that never succeeded repeats it himself.</summary>
    async Task Reconnect()
    {
        Log.Info($"PrepareReconnect CanReconnect : {CanReconnect}");
        reconnecting = true;
        try
        {
            while (IsWanted())
            {
                await Frames.Delay(ReconnectDelay / 1000f, Clock.Real);
                if (!IsWanted() || await TryReconnect(ClientId!)) return;
            }
        }
        finally
        {
            reconnecting = false;
        }

        bool IsWanted() => CanReconnect && !unwanted && ClientId != null;
    }

    async Task<bool> TryReconnect(string clientId)
    {
        // A feature may have logged in meanwhile.
        if (!Logged && !IsLoggingIn(clientId))
        {
            State = Status.Reconnecting;
            OnReconnecting?.Invoke(clientId);
        }

        var result = Logged ? CommandResult.SuccessCode : await LoginClientAsync(clientId, loginArguments);
        if (result == CommandResult.SuccessCode)
        {
            // A close from here on needs a reconnect of its own.
            reconnecting = false;
            OnReconnected?.Invoke(clientId);
            return true;
        }

        if (result == ErrorCode.SignatureExpired) SignatureFactory.SetSign(null);
        OnReconnectFailed?.Invoke(clientId);
        return false;
    }
}
