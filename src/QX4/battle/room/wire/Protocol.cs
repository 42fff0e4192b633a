/*
 * Turns plain values into bytes and back, with one private method, Next, that checks the range,
 * advances the offset and hands out the bytes. The Serialize overloads write into the caller's
 * array, while SerializeVector3 and its siblings create an array of the exact size through Alone.
 * Numbers and vectors have no header; byte arrays and strings start with their length. Nothing in
 * the data tells the types, so a reader must make its calls in the writer's order.
 */
using System.Buffers.Binary;
using System.Text;

namespace Zarn.Nexo;

/// <summary>Writes and reads big-endian values in a byte array. Each call advances the offset.</summary>
/// <remarks>An access past the end throws an <see cref="IndexOutOfRangeException"/> and writes nothing.</remarks>
public static class Protocol
{
    public static void Serialize(byte value, byte[] target, ref int offset) => Next(target, ref offset, 1)[0] = value;

    [PublicApi]
    public static void Serialize(bool value, byte[] target, ref int offset) => Serialize(value ? (byte)1 : (byte)0, target, ref offset);

    public static void Serialize(short value, byte[] target, ref int offset) => BinaryPrimitives.WriteInt16BigEndian(Next(target, ref offset, 2), value);

    public static void Serialize(int value, byte[] target, ref int offset) => BinaryPrimitives.WriteInt32BigEndian(Next(target, ref offset, 4), value);

    public static void Serialize(float value, byte[] target, ref int offset) => BinaryPrimitives.WriteSingleBigEndian(Next(target, ref offset, 4), value);

    public static void Serialize(Vector3 value, byte[] target, ref int offset)
    {
        // All 12 bytes are claimed at once, so a vector that doesn't fit is not written in part.
        var bytes = Next(target, ref offset, 12);
        // The axes start at bytes 0, 4 and 8.
        for (var axis = 0; axis < 3; axis++) BinaryPrimitives.WriteSingleBigEndian(bytes[(axis * 4)..], value[axis]);
    }

    /// <summary>Writes the length as a 16-bit integer, then the bytes.</summary>
    public static void Serialize(byte[] value, byte[] target, ref int offset)
    {
        // Tested before Next, so a value that is too long leaves the offset where it was.
        if (value.Length > short.MaxValue)
            throw new NotSupportedException($"Strings that exceed a UTF8-encoded byte-length of 32767 (short.MaxValue) are not supported. Yours is: {value.Length}");

        // Length and content are claimed together. Three bytes of content take five: 0, 3, then
        // the content.
        var bytes = Next(target, ref offset, 2 + value.Length);
        BinaryPrimitives.WriteInt16BigEndian(bytes, (short)value.Length);
        value.CopyTo(bytes[2..]);
    }

    /// <summary>
    /// The length counts UTF-8 bytes, not characters: "é" has the length 2 and takes 4 bytes in
    /// all.
    /// </summary>
    public static void Serialize(string value, byte[] target, ref int offset) => Serialize(Encoding.UTF8.GetBytes(value), target, ref offset);

    /// <summary>
    /// The size passed to Alone must equal what the matching Serialize overload writes.
    /// </summary>
    [PublicApi]
    public static byte[] SerializeShort(short value) => Alone(2, value, Serialize);

    [PublicApi]
    public static byte[] SerializeInt(int value) => Alone(4, value, Serialize);

    [PublicApi]
    public static byte[] SerializeFloat(float value) => Alone(4, value, Serialize);

    public static byte[] SerializeVector3(Vector3 value) => Alone(12, value, Serialize);

    public static byte DeserializeByte(byte[] source, ref int offset) => Next(source, ref offset, 1)[0];

    /// <summary>Reads a bool, which is true only for 1.</summary>
    public static bool DeserializeBool(byte[] source, ref int offset) => DeserializeByte(source, ref offset) == 1;

    /// <summary>
    /// The high byte comes first: the bytes 1, 2 give 1 * 256 + 2 = 258.
    /// </summary>
    public static short DeserializeShort(byte[] source, ref int offset) => BinaryPrimitives.ReadInt16BigEndian(Next(source, ref offset, 2));

    public static int DeserializeInt(byte[] source, ref int offset) => BinaryPrimitives.ReadInt32BigEndian(Next(source, ref offset, 4));

    public static float DeserializeFloat(byte[] source, ref int offset) => BinaryPrimitives.ReadSingleBigEndian(Next(source, ref offset, 4));

    /// <summary>
    /// Arguments are evaluated left to right, which gives x, y, z. Each float is checked by itself,
    /// so if only 8 bytes are left, the offset has advanced by 8 when the third read throws.
    /// </summary>
    public static Vector3 DeserializeVector3(byte[] source, ref int offset) =>
        new(DeserializeFloat(source, ref offset), DeserializeFloat(source, ref offset), DeserializeFloat(source, ref offset));

    /// <exception cref="InvalidDataException">The length is negative.</exception>
    public static byte[] DeserializeByteArray(byte[] source, ref int offset)
    {
        // The offset is already past the two length bytes if the length then proves negative or
        // too large.
        var length = DeserializeShort(source, ref offset);
        // ToArray copies, so the result doesn't change with the source. A length of 0 gives an
        // empty array.
        return length >= 0 ? Next(source, ref offset, length).ToArray() : throw new InvalidDataException("A length is negative.");
    }

    /// <summary>
    /// Bytes that aren't valid UTF-8 don't throw; the decoder puts replacement characters in their
    /// place.
    /// </summary>
    public static string DeserializeString(byte[] source, ref int offset) => Encoding.UTF8.GetString(DeserializeByteArray(source, ref offset));

    /// <summary>
    /// In this group of overloads the type of the out variable selects the reader, so changing that
    /// type changes how many bytes are consumed.
    /// </summary>
    [PublicApi]
    public static void Deserialize(out byte value, byte[] source, ref int offset) => value = DeserializeByte(source, ref offset);

    [PublicApi]
    public static void Deserialize(out bool value, byte[] source, ref int offset) => value = DeserializeBool(source, ref offset);

    [PublicApi]
    public static void Deserialize(out short value, byte[] source, ref int offset) => value = DeserializeShort(source, ref offset);

    [PublicApi]
    public static void Deserialize(out int value, byte[] source, ref int offset) => value = DeserializeInt(source, ref offset);

    [PublicApi]
    public static void Deserialize(out float value, byte[] source, ref int offset) => value = DeserializeFloat(source, ref offset);

    [PublicApi]
    public static void Deserialize(out Vector3 value, byte[] source, ref int offset) => value = DeserializeVector3(source, ref offset);

    [PublicApi]
    public static void Deserialize(out byte[] value, byte[] source, ref int offset) => value = DeserializeByteArray(source, ref offset);

    [PublicApi]
    public static void Deserialize(out string value, byte[] source, ref int offset) => value = DeserializeString(source, ref offset);

    static Span<byte> Next(byte[] bytes, ref int offset, int count)
    {
        // Subtracting avoids the overflow that offset + count could have. In an array of 10 bytes
        // at offset 8, a count of 4 exceeds the remaining 2 and throws; at offset 10 only a count
        // of 0 passes.
        if (offset < 0 || count > bytes.Length - offset) throw new IndexOutOfRangeException($"{count} bytes at {offset} do not fit into {bytes.Length}.");
        // Advanced only after the check, so a failed call leaves the offset unchanged.
        offset += count;
        return bytes.AsSpan(offset - count, count);
    }

    /// <summary>
    /// The type of the value fixes T, and with it the Serialize overload that the method group
    /// stands for. A size that is too small throws in Next; one that is too large would leave zeros
    /// at the end.
    /// </summary>
    static byte[] Alone<T>(int size, T value, Writer<T> write)
    {
        var (bytes, offset) = (new byte[size], 0);
        write(value, bytes, ref offset);
        return bytes;
    }

    /// <summary>
    /// A delegate of its own is needed because Action can't have a ref parameter.
    /// </summary>
    delegate void Writer<T>(T value, byte[] target, ref int offset);
}
