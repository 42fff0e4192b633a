namespace Zarn.Realtime;

/// <summary>A command to the realtime server. It is sent as {"i": id, arguments in order, "cmd": name}.</summary>
public class Command(string? name, Dictionary<string, object?>? arguments = null) : ICommand
{
    const int FirstId = -65536;
    const int IdLimit = 65536;

    static readonly Lock mutex = new();
    static int lastCmdId = FirstId;

    readonly string? cmd = name;
    readonly Dictionary<string, object?> encodeBuffer = new(3);
    Dictionary<string, object?>? arguments = arguments;

    /// <summary>The next command's id. Ids repeat after 131072 commands.</summary>
    public static int NextCmdId
    {
        get
        {
            lock (mutex) return lastCmdId = lastCmdId + 1 >= IdLimit ? FirstId : lastCmdId + 1;
        }
    }

    public int CmdId { get; private set; }

    public bool IsValid => !string.IsNullOrEmpty(cmd);

    public void Argument(string key, object? value) => (arguments ??= new(1))[key] = value;

    public void IDlize() => CmdId = NextCmdId;

    /// <summary>The members as they are sent. The dictionary is reused by the next call.</summary>
    public Dictionary<string, object?> Encode()
    {
        encodeBuffer.Clear();
        encodeBuffer["i"] = CmdId;
        DictionaryEngine.Merge(encodeBuffer, arguments);
        encodeBuffer.Add("cmd", cmd);
        return encodeBuffer;
    }

    public string EncodeJsonString() => Json.Write(Encode());

    [ResetState]
    static void Reset() => lastCmdId = FirstId;
}
