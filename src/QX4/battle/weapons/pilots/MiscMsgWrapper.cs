namespace Zarn;

/// <summary>Several typed messages in one room event. Key 0 has their number, and keys 2i + 1 and 2i + 2 the type and value of each.</summary>
public class MiscMsgWrapper(Dictionary<byte, object?> content)
{
    /// <summary>The limit of entries. More would overflow the byte keys.</summary>
    const int MaxCount = 127;

    public static readonly MsgTuple DefaultMsg = new(0, null);

    public MiscMsgWrapper() : this(new(3) { [0] = (byte)0 })
    {
    }

    public Dictionary<byte, object?> Content => content;

    public int MsgCount => Math.Min((int)content.GetByte((byte)0), MaxCount);

    /// <summary>Adds a message. If there is no room for it, an error is logged.</summary>
    [PublicApi]
    public void AppendMsg(byte key, object? value)
    {
        var count = MsgCount;
        if (count == MaxCount)
        {
            Log.Error($"A pack holds at most {MaxCount} messages; one of type {key} is dropped.");
            return;
        }

        content[(byte)(2 * count + 1)] = key;
        content[(byte)(2 * count + 2)] = value;
        content[0] = (byte)(count + 1);
    }

    /// <summary>The message at an index; <see cref="DefaultMsg"/> if there is none.</summary>
    public MsgTuple GetMsg(int index) =>
        (uint)index < MsgCount ? new(content.GetByte((byte)(2 * index + 1)), content.GetValueOrDefault((byte)(2 * index + 2))) : DefaultMsg;

    /// <param name="Key">The message's type.</param>
    public readonly record struct MsgTuple(byte Key, object? Value);
}
