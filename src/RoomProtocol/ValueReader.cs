using System.Buffers.Binary;
using System.Text;

namespace RoomProtocol;

/// <summary>Reads what <see cref="MessageWriter"/> wrote, from a sender that is not trusted: depth, counts and lengths are bounded, and numbers are finite.</summary>
ref struct ValueReader(ReadOnlySpan<byte> bytes, CustomTypeTable? types)
{
    public const int MaxDepth = 8;
    const int MaxValues = 16384;

    ReadOnlySpan<byte> rest = bytes;
    int budget = MaxValues;

    /// <exception cref="InvalidDataException">For anything malformed; there is no other exception.</exception>
    public static object? Read(ReadOnlySpan<byte> bytes, CustomTypeTable? types)
    {
        var reader = new ValueReader(bytes, types);
        var value = reader.Value(depth: 0);
        return reader.rest.IsEmpty ? value : throw new InvalidDataException("bytes after the value");
    }

    object? Value(int depth) => depth++ > MaxDepth ? throw new InvalidDataException("nested too deeply") : (ValueTag)Take(1)[0] switch
    {
        ValueTag.Null => null,
        ValueTag.False => false,
        ValueTag.True => true,
        ValueTag.Byte => Take(1)[0],
        ValueTag.Short => BinaryPrimitives.ReadInt16LittleEndian(Take(2)),
        ValueTag.Int => BinaryPrimitives.ReadInt32LittleEndian(Take(4)),
        ValueTag.Long => BinaryPrimitives.ReadInt64LittleEndian(Take(8)),
        ValueTag.Float => Float(),
        ValueTag.Double => Finite(BinaryPrimitives.ReadDoubleLittleEndian(Take(8))),
        ValueTag.Text => Encoding.UTF8.GetString(Take(Length())),
        ValueTag.Vector => new Vector3(Float(), Float(), Float()),
        ValueTag.Bytes => Take(Length()).ToArray(),
        ValueTag.Custom => Custom(),
        ValueTag.Ints => Array<int>(depth),
        ValueTag.Floats => Array<float>(depth),
        ValueTag.Texts => Array<string>(depth),
        ValueTag.Objects => Array<object?>(depth),
        ValueTag.Tables => Array<Dictionary<byte, object?>>(depth),
        ValueTag.Table => Table(depth),
        ValueTag.ByteToInt => Map<byte, int>(depth),
        ValueTag.IntToFloat => Map<int, float>(depth),
        ValueTag.IntToValue => Map<int, object?>(depth),
        ValueTag.TextToBool => Map<string, bool>(depth),
        ValueTag.TextToValue => Map<string, object?>(depth),
        _ => throw new InvalidDataException("unknown value tag"),
    };

    object Custom()
    {
        var value = new CustomValue(Take(1)[0], Take(Length()).ToArray());
        return types?.Decode(value) ?? value;
    }

    Dictionary<byte, object?> Table(int depth)
    {
        var count = Count();
        var table = new Dictionary<byte, object?>(Math.Min(count, 256));
        while (count-- > 0) table[Take(1)[0]] = Value(depth);
        return table;
    }

    Dictionary<TKey, T> Map<TKey, T>(int depth) where TKey : notnull
    {
        var map = new Dictionary<TKey, T>();
        for (var count = Count(); count > 0; count--) map[Item<TKey>(depth)] = Item<T>(depth);
        return map;
    }

    T[] Array<T>(int depth)
    {
        var items = new T[Count()];
        for (var i = 0; i < items.Length; i++) items[i] = Item<T>(depth);
        return items;
    }

    T Item<T>(int depth) => Value(depth) switch
    {
        T value => value,
        null when typeof(T) == typeof(object) => default!,
        _ => throw new InvalidDataException("an item of the wrong type"),
    };

    float Float() => Finite(BinaryPrimitives.ReadSingleLittleEndian(Take(4)));

    static T Finite<T>(T number) where T : INumberBase<T> => T.IsFinite(number) ? number : throw new InvalidDataException("a number that is not finite");

    int Count()
    {
        var count = Length();
        return (budget -= count) >= 0 ? count : throw new InvalidDataException("too many values");
    }

    /// <summary>Never more than the bytes that are left, so a sender cannot make us allocate more than it sent.</summary>
    int Length()
    {
        for (int length = 0, shift = 0; shift < 28; shift += 7)
        {
            var part = Take(1)[0];
            length |= (part & 127) << shift;
            if (length > rest.Length) break;
            if (part < 128) return length;
        }

        throw new InvalidDataException("a length beyond the message");
    }

    ReadOnlySpan<byte> Take(int count)
    {
        if (count > rest.Length) throw new InvalidDataException("the message ends early");
        var taken = rest[..count];
        rest = rest[count..];
        return taken;
    }
}
