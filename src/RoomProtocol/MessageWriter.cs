using System.Text;
using LiteNetLib.Utils;

namespace RoomProtocol;

/// <summary>Builds messages in one reused buffer: a result is valid until the next call.</summary>
/// <remarks>A value is read back as exactly the type that was written, because handlers tell maps apart by type. Only enums become their number.</remarks>
public sealed class MessageWriter(CustomTypeTable? types = null)
{
    readonly NetDataWriter buffer = new();

    public ReadOnlySpan<byte> Written => buffer.AsReadOnlySpan();

    /// <exception cref="ArgumentException">The value is of a type that rooms do not carry, or too large.</exception>
    public ReadOnlySpan<byte> Write(MessageKind kind, byte code, int number, object? value)
    {
        Begin(kind, code, number);
        WriteValue(value, depth: 0);
        return buffer.Length <= Message.MaxLength ? Written : throw new ArgumentException($"A message of {buffer.Length} bytes is too large for a room.");
    }

    /// <summary>A copy of a received message with another number.</summary>
    public ReadOnlySpan<byte> Forward(Message message, int number)
    {
        Begin(message.Kind, message.Code, number);
        buffer.Put(message.Body);
        return Written;
    }

    /// <summary>Starts a state message, to which <see cref="AddView"/> appends.</summary>
    public void BeginState(int sender, int roomTime, int ping)
    {
        Begin(MessageKind.State, 0, sender);
        buffer.Put(roomTime);
        buffer.Put((ushort)Math.Clamp(ping, 0, ushort.MaxValue));
    }

    /// <returns>False when the message has no room for it.</returns>
    public bool AddView(int viewId, ReadOnlySpan<byte> values)
    {
        if (buffer.Length + StateReader.ViewHeaderLength + values.Length > Message.MaxUnreliableLength) return false;
        buffer.Put(viewId);
        buffer.Put(checked((byte)values.Length));
        buffer.Put(values);
        return true;
    }

    /// <summary>A client's request carries its ping and leaves the server's time 0; the reply repeats the client's time.</summary>
    public ReadOnlySpan<byte> WriteClock(int ping, double clientMs, double serverMs)
    {
        Begin(MessageKind.Clock, 0, Math.Min(ping, short.MaxValue));
        buffer.Put(clientMs);
        buffer.Put(serverMs);
        return Written;
    }

    void Begin(MessageKind kind, byte code, int number)
    {
        buffer.Reset();
        buffer.Put((byte)kind);
        buffer.Put(code);
        buffer.Put((short)number);
    }

    void WriteValue(object? value, int depth)
    {
        if (depth++ > ValueReader.MaxDepth) throw new ArgumentException("The value is nested too deeply for a room.");
        switch (value)
        {
            case null: Tag(ValueTag.Null); break;
            case bool x: Tag(x ? ValueTag.True : ValueTag.False); break;
            case byte x: Tag(ValueTag.Byte).Put(x); break;
            case short x: Tag(ValueTag.Short).Put(x); break;
            case int x: Tag(ValueTag.Int).Put(x); break;
            case long x: Tag(ValueTag.Long).Put(x); break;
            case float x: Tag(ValueTag.Float).Put(x); break;
            case double x: Tag(ValueTag.Double).Put(x); break;
            case Enum x: WriteValue(Convert.ChangeType(x, x.GetTypeCode()), depth - 1); break;
            case string x: WriteBytes(Tag(ValueTag.Text), Encoding.UTF8.GetBytes(x)); break;
            case Vector3 x: WriteVector(x); break;
            case byte[] x: WriteBytes(Tag(ValueTag.Bytes), x); break;
            case CustomValue x: WriteCustom(x); break;
            case int[] x: WriteArray(ValueTag.Ints, x, depth); break;
            case float[] x: WriteArray(ValueTag.Floats, x, depth); break;
            case string[] x: WriteArray(ValueTag.Texts, x, depth); break;
            case Dictionary<byte, object?>[] x: WriteArray(ValueTag.Tables, x, depth); break;
            case object?[] x: WriteArray(ValueTag.Objects, x, depth); break;
            case Dictionary<byte, object?> x: WriteTable(x, depth); break;
            case Dictionary<byte, int> x: WriteMap(ValueTag.ByteToInt, x, depth); break;
            case Dictionary<int, float> x: WriteMap(ValueTag.IntToFloat, x, depth); break;
            case Dictionary<int, object?> x: WriteMap(ValueTag.IntToValue, x, depth); break;
            case Dictionary<string, bool> x: WriteMap(ValueTag.TextToBool, x, depth); break;
            case Dictionary<string, object?> x: WriteMap(ValueTag.TextToValue, x, depth); break;
            default: WriteCustom(types?.Encode(value) ?? throw new ArgumentException($"A room does not carry a {value.GetType().Name}.")); break;
        }
    }

    NetDataWriter Tag(ValueTag tag)
    {
        buffer.Put((byte)tag);
        return buffer;
    }

    void WriteVector(Vector3 vector)
    {
        Tag(ValueTag.Vector).Put(vector.X);
        buffer.Put(vector.Y);
        buffer.Put(vector.Z);
    }

    void WriteCustom(CustomValue value)
    {
        Tag(ValueTag.Custom).Put(value.Code);
        WriteBytes(buffer, value.Payload);
    }

    void WriteArray<T>(ValueTag tag, T[] items, int depth)
    {
        WriteCount(Tag(tag), items.Length);
        foreach (var item in items) WriteValue(item, depth);
    }

    void WriteTable(Dictionary<byte, object?> table, int depth)
    {
        WriteCount(Tag(ValueTag.Table), table.Count);
        foreach (var (key, item) in table)
        {
            buffer.Put(key);
            WriteValue(item, depth);
        }
    }

    void WriteMap<TKey, T>(ValueTag tag, Dictionary<TKey, T> map, int depth) where TKey : notnull
    {
        WriteCount(Tag(tag), map.Count);
        foreach (var (key, item) in map)
        {
            WriteValue(key, depth);
            WriteValue(item, depth);
        }
    }

    static void WriteBytes(NetDataWriter to, byte[] bytes)
    {
        WriteCount(to, bytes.Length);
        to.Put(bytes);
    }

    /// <summary>Writes a count with seven bits in each byte, the lowest first.</summary>
    static void WriteCount(NetDataWriter to, int count)
    {
        for (; count > 127; count >>= 7) to.Put((byte)(count | 128));
        to.Put((byte)count);
    }
}
