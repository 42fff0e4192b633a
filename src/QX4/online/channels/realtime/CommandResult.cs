namespace Zarn.Realtime;

/// <summary>The reply to a command, or the reason why there is none.</summary>
public class CommandResult : ServerReply
{
    public const int SuccessCode = 0;
    public const string ErrorMsgKey = "msg";

    readonly string? errorMsg;

    public CommandResult() : this([], null) { }

    /// <summary>Creates a result that shares the given members.</summary>
    public CommandResult(Dictionary<string, object?> dictionary, string? rawData) : base(dictionary, rawData) { }

    /// <summary>Creates a result locally, for example for a lost connection.</summary>
    public CommandResult(int code, string? errorMsg) : this()
    {
        Code = code;
        this.errorMsg = errorMsg;
    }

    /// <summary>Parses a reply. Text that is no JSON object counts as a reply with code -1.</summary>
    public CommandResult(string? json) : this(Parse(json, out var isObject), json)
    {
        if (!isObject) (Code, errorMsg) = (-1, "parse json error");
    }

    /// <summary>The error message; null if there is none.</summary>
    public string? ErrorMsg => errorMsg ?? TextOf(ErrorMsgKey) ?? TextOf("errorMsg");

    public override string ToString() => Success ? $"Success : {Success}" : $"Code : {Code} ErrorMsg : {ErrorMsg}";
}
