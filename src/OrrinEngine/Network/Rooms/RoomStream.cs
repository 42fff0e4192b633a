using System.Buffers.Binary;

namespace OrrinEngine;

/// <summary>
/// Writes or reads the state of one view, at most 255 bytes. Read the values in the order in which they were written. The instance is reused, so
/// don't keep it.
/// </summary>
/// <remarks>A read past the end, or of a number that is not finite, throws; the room client then drops that state.</remarks>
public sealed class RoomStream
{
    readonly byte[] bytes = new byte[byte.MaxValue];
    int position;
    int length;

    public bool IsWriting { get; private set; }

    public bool IsReading => !IsWriting;

    public ReadOnlySpan<byte> Written => bytes.AsSpan(0, position);

    public void BeginWriting()
    {
        IsWriting = true;
        position = 0;
        length = bytes.Length;
    }

    public void BeginReading(ReadOnlySpan<byte> values)
    {
        values.CopyTo(bytes);
        IsWriting = false;
        position = 0;
        length = values.Length;
    }

    public void Write(byte value) => Next(1)[0] = value;

    public void Write(int value) => BinaryPrimitives.WriteInt32LittleEndian(Next(4), value);

    public void Write(float value) => BinaryPrimitives.WriteSingleLittleEndian(Next(4), value);

    public void Write(Vector3 value)
    {
        Write(value.X);
        Write(value.Y);
        Write(value.Z);
    }

    public byte ReadByte() => Next(1)[0];

    public int ReadInt() => BinaryPrimitives.ReadInt32LittleEndian(Next(4));

    public float ReadFloat()
    {
        var value = BinaryPrimitives.ReadSingleLittleEndian(Next(4));
        return float.IsFinite(value) ? value : throw new InvalidDataException("a number that is not finite");
    }

    public Vector3 ReadVector3() => new(ReadFloat(), ReadFloat(), ReadFloat());

    Span<byte> Next(int count)
    {
        if (position + count > length) throw new InvalidDataException(IsWriting ? "a state of more than 255 bytes" : "the state ends early");
        position += count;
        return bytes.AsSpan(position - count, count);
    }
}
