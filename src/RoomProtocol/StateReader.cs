using System.Buffers.Binary;

namespace RoomProtocol;

/// <summary>Walks through the views of a state message without allocating.</summary>
public ref struct StateReader
{
    public const int ViewHeaderLength = 5;
    const int HeaderLength = 6;

    ReadOnlySpan<byte> rest;

    public StateReader(Message message)
    {
        var body = message.Body;
        if (body.Length < HeaderLength) throw new InvalidDataException("a state without its time");
        RoomTime = BinaryPrimitives.ReadInt32LittleEndian(body);
        Ping = BinaryPrimitives.ReadUInt16LittleEndian(body[4..]);
        rest = body[HeaderLength..];
    }

    /// <summary>When it was sent, in milliseconds of the room's clock.</summary>
    public int RoomTime { get; }

    /// <summary>The sender's round trip in milliseconds.</summary>
    public int Ping { get; }

    /// <returns>False after the last view.</returns>
    public bool Next(out int viewId, out ReadOnlySpan<byte> values)
    {
        viewId = 0;
        values = default;
        if (rest.IsEmpty) return false;
        if (rest.Length < ViewHeaderLength || rest.Length < ViewHeaderLength + rest[4]) throw new InvalidDataException("a view beyond the message");
        viewId = BinaryPrimitives.ReadInt32LittleEndian(rest);
        values = rest.Slice(ViewHeaderLength, rest[4]);
        rest = rest[(ViewHeaderLength + values.Length)..];
        return true;
    }
}
