namespace Zarn.Realtime;

/// <summary>A command to the realtime server: {"i": id, arguments in their order, "cmd": name}.</summary>
public class Command(string? name, Dictionary<string, object?>? arguments = null) : ICommand
{
    const int FirstId = -65536;
    const int IdLimit = 65536;

    static readonly Lock Mutex = new();
    static int _lastCmdId = FirstId;

    readonly string? cmd = name;
    readonly Dictionary<string, object?> encodeBuffer = new(3);
    Dictionary<string, object?>? arguments = arguments;

    /// <summary>Ids are unique until they wrap around after 131072 commands.</summary>
    public static int NextCmdId
    {
        get
        {
            lock (Mutex) return _lastCmdId = _lastCmdId + 1 >= IdLimit ? FirstId : _lastCmdId + 1;
        }
    }

    public int CmdId { get; private set; }

    public bool IsValid => !string.IsNullOrEmpty(cmd);

    public void Argument(string key, object? value) => (arguments ??= new(1))[key] = value;

    public void IDlize() => CmdId = NextCmdId;

    /// <summary>The members as they are sent. The next call fills the same dictionary anew.</summary>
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
    static void Reset() => _lastCmdId = FirstId;
}
