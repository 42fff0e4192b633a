using System.Buffers.Binary;

namespace RoomProtocol;

/// <summary>
/// Numbers and booleans as consecutive MS-NRBF messages, the form in which the statuses of pilots travel. Each message is a fixed prefix, the
/// value and an end mark. The reader compares bytes with that prefix, so a blob can neither name a type nor claim a length.
/// </summary>
public static class BoxedPrimitives
{
    const byte MessageEnd = 11;

    static readonly byte[] int32Prefix = Prefix("System.Int32"u8, primitiveType: 8);
    static readonly byte[] booleanPrefix = Prefix("System.Boolean"u8, primitiveType: 1);

    /// <param name="values">Each an <see cref="int"/> or a <see cref="bool"/>.</param>
    public static byte[] Write(params ReadOnlySpan<object> values)
    {
        var blob = new List<byte>();
        Span<byte> number = stackalloc byte[sizeof(int)];
        foreach (var value in values)
        {
            if (value is bool flag)
            {
                blob.AddRange([.. booleanPrefix, flag ? (byte)1 : (byte)0, MessageEnd]);
                continue;
            }

            BinaryPrimitives.WriteInt32LittleEndian(number, (int)value);
            blob.AddRange([.. int32Prefix, .. number, MessageEnd]);
        }

        return [.. blob];
    }

    /// <summary>Takes one message from the front of the blob.</summary>
    /// <exception cref="FormatException">It is not a boxed Int32.</exception>
    public static int ReadInt32(ref ReadOnlySpan<byte> blob) => BinaryPrimitives.ReadInt32LittleEndian(Take(ref blob, int32Prefix, sizeof(int)));

    /// <summary>Takes one message from the front of the blob.</summary>
    /// <exception cref="FormatException">It is not a boxed Boolean.</exception>
    public static bool ReadBoolean(ref ReadOnlySpan<byte> blob) =>
        Take(ref blob, booleanPrefix, 1) is [<= 1 and var value] ? value == 1 : throw new FormatException("A boxed Boolean is neither 0 nor 1.");

    static ReadOnlySpan<byte> Take(ref ReadOnlySpan<byte> blob, byte[] prefix, int size)
    {
        var end = prefix.Length + size;
        if (blob.Length <= end || !blob.StartsWith(prefix) || blob[end] != MessageEnd) throw new FormatException("A blob lacks the expected boxed value.");
        var value = blob[prefix.Length..end];
        blob = blob[(end + 1)..];
        return value;
    }

    static byte[] Prefix(ReadOnlySpan<byte> className, byte primitiveType) =>
    [
        0, 1, 0, 0, 0, 255, 255, 255, 255, 1, 0, 0, 0, 0, 0, 0, 0, // SerializationHeaderRecord: root 1, header -1, version 1.0
        4, 1, 0, 0, 0, (byte)className.Length, .. className, // SystemClassWithMembersAndTypes: object 1
        1, 0, 0, 0, 7, .. "m_value"u8, 0, primitiveType, // one member, a primitive
    ];
}
