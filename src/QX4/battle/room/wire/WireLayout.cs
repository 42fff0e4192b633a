using System.Reflection;
using RoomServer;
using Bytes = Zarn.Nexo.Protocol;

namespace Nexo;

/// <summary>The members of a class in the order in which they travel. One list serves both writing and reading, so the two cannot drift apart.</summary>
/// <param name="size">The payload's size. Bytes after the last member are zero.</param>
/// <param name="names">Properties or fields of the types float, int, Vector3, or a one-byte enum.</param>
sealed class WireLayout<T>(int size, params string[] names) where T : class, new()
{
    readonly MemberInfo[] members = [.. names.Select(name => typeof(T).GetMember(name).Single())];

    /// <summary>The room server's own layout, whose fields have the names of the members.</summary>
    public WireLayout(PropertyLayout layout) : this(layout.Size, [.. layout.Fields.Keys]) { }

    public byte[] Write(T value)
    {
        var (bytes, offset) = (new byte[size], 0);
        Write(value, bytes, ref offset);
        return bytes;
    }

    public T Read(byte[] bytes)
    {
        var (value, offset) = (new T(), 0);
        Read(value, bytes, ref offset);
        return value;
    }

    public void Write(T value, byte[] bytes, ref int offset)
    {
        foreach (var member in members)
        {
            switch (member is PropertyInfo property ? property.GetValue(value) : ((FieldInfo)member).GetValue(value))
            {
                case float number: Bytes.Serialize(number, bytes, ref offset); break;
                case int number: Bytes.Serialize(number, bytes, ref offset); break;
                case Vector3 vector: Bytes.Serialize(vector, bytes, ref offset); break;
                case var choice: Bytes.Serialize(Convert.ToByte(choice), bytes, ref offset); break;
            }
        }
    }

    public void Read(T value, byte[] bytes, ref int offset)
    {
        foreach (var member in members)
        {
            if (member is PropertyInfo property) property.SetValue(value, Read(property.PropertyType, bytes, ref offset));
            else if (member is FieldInfo field) field.SetValue(value, Read(field.FieldType, bytes, ref offset));
        }
    }

    static object Read(Type type, byte[] bytes, ref int offset) =>
        type == typeof(float) ? Bytes.DeserializeFloat(bytes, ref offset)
        : type == typeof(int) ? Bytes.DeserializeInt(bytes, ref offset)
        : type == typeof(Vector3) ? Bytes.DeserializeVector3(bytes, ref offset)
        : Enum.ToObject(type, Bytes.DeserializeByte(bytes, ref offset));
}
