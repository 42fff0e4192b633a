namespace Zarn;

/// <summary>A reply from the game server.</summary>
public class JsonRPCResult(Dictionary<string, object?> dictionary, string? rawData) : ServerReply(dictionary, rawData)
{
    public const string ErrorMsgKey = "errorMsg";

    public JsonRPCResult() : this([]) { }

    /// <summary>Creates a reply locally, for example for a lost connection.</summary>
    public JsonRPCResult(int code, string? msg) : this(new Dictionary<string, object?> { [CodeKey] = code, [ErrorMsgKey] = msg }) { }

    /// <summary>Parses a reply. Text that is no JSON object counts as a reply with code 400.</summary>
    public JsonRPCResult(string? json) : this(Parse(json, out var isObject), json)
    {
        if (!isObject) (this[CodeKey], this[ErrorMsgKey]) = (400, "parse json error");
    }

    /// <summary>Creates a reply that shares the given members.</summary>
    public JsonRPCResult(Dictionary<string, object?> dict) : this(dict, null) { }

    /// <summary>The error message; null if the reply has none.</summary>
    public string? ErrorMsg => TextOf(ErrorMsgKey);

    /// <summary>The members as JSON.</summary>
    public override string ToString() => Json.Write(Members);
}
