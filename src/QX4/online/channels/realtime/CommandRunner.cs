namespace Zarn.Realtime;

/// <summary>Sends commands over a socket and matches their replies. It doesn't check whether the channel is logged in.</summary>
public class CommandRunner(WebSocketClient socket)
{
    const string Heartbeat = "{}";

    /// <summary>Sends a command without waiting for its reply.</summary>
    public void RunCommand(ICommand command)
    {
        command.IDlize();
        socket.Send(command.EncodeJsonString());
    }

    /// <summary>Sends a command and waits for its reply without a timeout. If the socket closes first, the result has the close code.</summary>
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
