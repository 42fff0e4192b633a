namespace Servers.Sdk;

/// <summary>A way in which one request goes wrong. See <see cref="Faults.Next"/>.</summary>
public abstract record Fault
{
    /// <summary>Answers with this HTTP status, or closes the realtime connection with this code, and does nothing.</summary>
    public sealed record Status(int Code) : Fault;

    /// <summary>Answers with this error code and does nothing.</summary>
    public sealed record Refuse(ErrorCode Code) : Fault;

    /// <summary>Holds the request until the task ends, then serves it.</summary>
    public sealed record Delay(Task Until) : Fault;

    /// <summary>Serves the request, but holds its answer until the task ends. Only for the account and the game server.</summary>
    public sealed record LateAnswer(Task Until) : Fault;

    /// <summary>Sends the answer twice. Only for the realtime server.</summary>
    public sealed record AnsweredTwice : Fault;

    /// <summary>Answers with text that is not JSON, and does nothing.</summary>
    public sealed record Garbage : Fault;

    /// <summary>Does nothing and stays silent until the client gives up.</summary>
    public sealed record NoAnswer : Fault;

    /// <summary>Does what was asked, then drops the connection without a reply.</summary>
    public sealed record DoneButNotAnswered : Fault;
}
