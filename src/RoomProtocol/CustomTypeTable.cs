namespace RoomProtocol;

/// <summary>The converters between the game's own types and <see cref="CustomValue"/>s.</summary>
public sealed class CustomTypeTable
{
    readonly Dictionary<Type, (byte Code, Func<object, byte[]> Write)> writers = [];
    readonly Dictionary<byte, (string Name, Func<byte[], object> Read)> readers = [];

    /// <param name="type">Matched exactly: a derived class needs its own code.</param>
    /// <returns>False when the type or the code is taken.</returns>
    public bool Register(Type type, byte code, Func<object, byte[]> write, Func<byte[], object> read)
    {
        if (writers.ContainsKey(type) || !readers.TryAdd(code, (type.Name, read))) return false;
        writers.Add(type, (code, write));
        return true;
    }

    public void Clear()
    {
        writers.Clear();
        readers.Clear();
    }

    internal CustomValue? Encode(object value) =>
        writers.TryGetValue(value.GetType(), out var writer) ? new CustomValue(writer.Code, writer.Write(value)) : null;

    internal object Decode(CustomValue value)
    {
        if (!readers.TryGetValue(value.Code, out var reader)) throw new InvalidDataException("unknown custom type");
        try
        {
            return reader.Read(value.Payload);
        }
        catch (Exception error)
        {
            throw new InvalidDataException($"a malformed {reader.Name}", error);
        }
    }
}
