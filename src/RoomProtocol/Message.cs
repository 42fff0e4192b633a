using System.Buffers.Binary;

namespace RoomProtocol;

/// <summary>A received message: kind, code, a 16-bit number and a body. Every read throws <see cref="InvalidDataException"/> on malformed bytes.</summary>
public readonly ref struct Message
{
    public const int HeaderLength = 4;

    /// <summary>The longest reliable message.</summary>
    public const int MaxLength = 250_000;

    /// <summary>The longest unreliable message: it has to fit into one datagram.</summary>
    public const int MaxUnreliableLength = 1000;

    public Message(ReadOnlySpan<byte> bytes) => Bytes = bytes.Length >= HeaderLength ? bytes : throw new InvalidDataException("no header");

    public ReadOnlySpan<byte> Bytes { get; }

    public MessageKind Kind => (MessageKind)Bytes[0];

    public byte Code => Bytes[1];

    public short Number => BinaryPrimitives.ReadInt16LittleEndian(Bytes[2..]);

    public ReadOnlySpan<byte> Body => Bytes[HeaderLength..];

    public object? ReadValue(CustomTypeTable? types = null) => ValueReader.Read(Body, types);

    public Dictionary<byte, object?> ReadTable() => ReadValue() as Dictionary<byte, object?> ?? throw new InvalidDataException("no table");
}
