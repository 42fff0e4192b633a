namespace Zarn.Realtime;

/// <summary>Sends commands over a socket and finds their replies. It does not ask whether the channel is logged in.</summary>
public class CommandRunner(WebSocketClient socket)
{
    const string Heartbeat = "{}";

    /// <summary>Sends without waiting for the reply.</summary>
    public void RunCommand(ICommand command)
    {
        command.IDlize();
        socket.Send(command.EncodeJsonString());
    }

    /// <summary>Waits for the reply, however long it takes. If the socket closes first, the result has the close code.</summary>
    public Task<CommandResult?> RunCommandAsync(ICommand command)
    {
        var source = new TaskCompletionSource<CommandResult?>();
        command.IDlize();
        var text = command.EncodeJsonString();
        if (!command.IsValid)
        {
            Log.Warning("Command InValid Send HeartBeat");
            text = Heartbeat;
        }

        var id = ValueText.Of(command.CmdId);
        socket.Send(text);

        // No reply can be missed: the socket delivers on the main thread, in a later step.
        socket.OnMessage += OnMessage;
        socket.OnClosed += OnClosed;
        return source.Task;

        void OnMessage(string reply)
        {
            if (Json.Parse(reply) is Dictionary<string, object?> members && members.GetValueOrDefault("i") is { } i && ValueText.Of(i) == id)
                Complete(new CommandResult(members, reply));
        }

        void OnClosed(int code, string reason, string? detail) => Complete(new CommandResult(code, reason));

        void Complete(CommandResult result)
        {
            socket.OnMessage -= OnMessage;
            socket.OnClosed -= OnClosed;
            source.TrySetResult(result);
        }
    }
}
