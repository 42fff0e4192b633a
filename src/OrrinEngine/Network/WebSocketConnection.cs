/*
 * Runs one connection for WebSocket, which makes a new instance for each reconnect. Begin starts
 * Open on a worker; once connected, Run raises Opened, starts the writer and awaits the reader.
 * Send only queues, and Write sends the queue in order, then a close frame. Whichever side stops
 * first, completing the queue or cancelling the shared token ends the other, and End then raises
 * Closed.
 */
using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace OrrinEngine;

/// <summary>One connection from its making to its end: a reader and a writer on worker threads.</summary>
sealed class WebSocketConnection
{
    const int LargestMessage = 16 * 1024 * 1024;
    /// <summary>
    /// In bytes: a close frame holds at most 125, and the status code takes 2 of them.
    /// </summary>
    const int LongestReason = 123;

    readonly WebSocket owner;
    readonly ClientWebSocket socket = new();
    /// <summary>
    /// Unbounded, so TryWrite fails only once the queue is completed.
    /// </summary>
    readonly Channel<Outgoing> outgoing = Channel.CreateUnbounded<Outgoing>(new() { SingleReader = true });
    /// <summary>
    /// Cancels connecting, receiving and sending alike, so cancelling it ends the whole connection.
    /// </summary>
    readonly CancellationTokenSource ending = new();
    readonly TaskCompletionSource ended = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>
    /// Volatile because callers read it without a lock while the workers change it.
    /// </summary>
    volatile WebSocketState state = WebSocketState.Connecting;

    /// <summary>The reason this side gave, if it closes the connection first.</summary>
    WebSocketEnd? goodbye;

    public WebSocketConnection(WebSocket owner, string[] protocols)
    {
        this.owner = owner;
        foreach (var protocol in protocols) socket.Options.AddSubProtocol(protocol);
        if (owner.Compress) socket.Options.DangerousDeflateOptions = new WebSocketDeflateOptions();
        (socket.Options.KeepAliveInterval, socket.Options.KeepAliveTimeout) = (owner.Patience, owner.Patience);
    }

    public WebSocketState State => state;

    /// <summary>True once the connection is open; false if it failed.</summary>
    public Task<bool> Opening { get; private set; } = Task.FromResult(false);

    public void Begin() => Opening = Task.Run(Open);

    public Task<bool> Send(WebSocketMessage message)
    {
        var item = new Outgoing(message);
        // Close may complete the queue just after the state check; TryWrite then returns false and
        // the message counts as unsent.
        return state == WebSocketState.Open && outgoing.Writer.TryWrite(item) ? item.Sent.Task : Task.FromResult(false);
    }

    /// <summary>Closes the connection and waits for its end.</summary>
    public Task Close(ushort code, string reason)
    {
        if (state == WebSocketState.Connecting)
        {
            // Makes ConnectAsync throw, so Open ends the connection as Lost; code and reason are
            // not used.
            Cut();
        }
        else if (state == WebSocketState.Open)
        {
            // Must be set before the queue is completed, because the writer reads it as soon as
            // the queue runs dry.
            goodbye = new WebSocketEnd(code, reason, WasClean: true);
            state = WebSocketState.Closing;
            outgoing.Writer.TryComplete();
        }

        return ended.Task;
    }

    public void Cut() => ending.Cancel();

    async Task<bool> Open()
    {
        try
        {
            await socket.ConnectAsync(new Uri(owner.Url), ending.Token);
        }
        catch (Exception error)
        {
            // A cancelled attempt was cut on purpose, so it raises Closed but not Failed.
            if (!ending.IsCancellationRequested) owner.OnFailed(error.GetBaseException().Message);
            End(new WebSocketEnd(WebSocketEnd.Lost, "", WasClean: false));
            return false;
        }

        state = WebSocketState.Open;
        _ = Task.Run(Run);
        return true;
    }

    async Task Run()
    {
        // Comes before reading starts, so Opened precedes every Received. Messages that its
        // handlers send wait in the queue.
        owner.OnOpened();
        var writing = Task.Run(Write);
        var end = await Read();
        state = WebSocketState.Closing;
        outgoing.Writer.TryComplete();
        await writing;
        // If this side closed first, its own code and reason are reported, but the reader decides
        // whether the end was clean. Close(4001) without a reply gives 4001 with WasClean false.
        End(goodbye is { } given ? given with { WasClean = end.WasClean } : end);
    }

    void End(WebSocketEnd end)
    {
        socket.Dispose();
        // Set before Closed is raised, so that a handler can call Connect again. Tasks from Close
        // complete only after the handlers have run.
        state = WebSocketState.Closed;
        owner.OnClosed(end);
        ended.TrySetResult();
    }

    async Task<WebSocketEnd> Read()
    {
        var buffer = new byte[16384];
        var message = new MemoryStream();
        try
        {
            while (true)
            {
                // A message longer than the buffer arrives in parts, which are collected until
                // EndOfMessage: 40000 bytes take at least three.
                var part = await socket.ReceiveAsync(buffer, ending.Token);
                if (part.MessageType == WebSocketMessageType.Close) return GoodbyeOfServer();
                message.Write(buffer, 0, part.Count);
                if (message.Length > LargestMessage) throw new InvalidDataException("The server sent too large a message.");
                if (!part.EndOfMessage) continue;
                // Handlers run on the reader's path, so a slow one delays the next receive.
                // ToArray gives them a copy that outlives the reused stream.
                owner.OnReceived(new WebSocketMessage(message.ToArray(), part.MessageType == WebSocketMessageType.Text));
                message.SetLength(0);
            }
        }
        catch (Exception error)
        {
            state = WebSocketState.Closing;
            // Aborts a send in progress; otherwise Run would wait for the writer.
            ending.Cancel();
            if (error is not OperationCanceledException) owner.OnFailed(error.GetBaseException().Message);
            return new WebSocketEnd(WebSocketEnd.Lost, "", WasClean: false);
        }
    }

    WebSocketEnd GoodbyeOfServer() => new((ushort)(socket.CloseStatus ?? 0), socket.CloseStatusDescription ?? "", WasClean: true);

    async Task Write()
    {
        await foreach (var item in outgoing.Reader.ReadAllAsync())
            item.Sent.TrySetResult(await TryWrite(item.Message));

        // Answers the server's close frame if this side gave no reason of its own.
        await SayGoodbye(goodbye ?? GoodbyeOfServer());
    }

    async Task<bool> TryWrite(WebSocketMessage message)
    {
        try
        {
            await socket.SendAsync(message.Data, message.IsText ? WebSocketMessageType.Text : WebSocketMessageType.Binary, endOfMessage: true, ending.Token);
            return true;
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or ObjectDisposedException or InvalidOperationException)
        {
            // Stops the reader too. Messages still queued then fail here one by one, so each Send
            // gets its answer.
            ending.Cancel();
            return false;
        }
    }

    /// <summary>Closes the connection from this side. The reader ends with the server's reply.</summary>
    async Task SayGoodbye(WebSocketEnd end)
    {
        // The limit also covers the reader's wait for the server's reply.
        ending.CancelAfter(owner.Patience);
        try
        {
            var status = MayTravel(end.Code) ? (WebSocketCloseStatus)end.Code : WebSocketCloseStatus.NormalClosure;
            // Sends the close frame without waiting for the reply, which the reader receives. Code
            // 1005 goes out as 1000, 4001 unchanged.
            await socket.CloseOutputAsync(status, Shorten(end.Reason), ending.Token);
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or ObjectDisposedException or InvalidOperationException)
        {
            ending.Cancel();
        }
    }

    /// <summary>True if a close code may be sent. The protocol reserves the others for what only one side can know.</summary>
    static bool MayTravel(ushort code) => code is >= 1000 and not (WebSocketEnd.NoStatus or WebSocketEnd.Lost or 1015);

    /// <summary>
    /// Cuts characters but measures UTF-8 bytes: 100 times "é" is 200 bytes and shrinks to 61
    /// characters, 122 bytes.
    /// </summary>
    static string Shorten(string reason)
    {
        while (Encoding.UTF8.GetByteCount(reason) > LongestReason) reason = reason[..^1];
        return reason;
    }

    sealed record Outgoing(WebSocketMessage Message)
    {
        public TaskCompletionSource<bool> Sent { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }
}
