using System.Buffers.Binary;
using System.Text.Json;

namespace RoomServer;

/// <summary>The values of a plane or a weapon, kept in their wire form.</summary>
sealed class PropertySet(PropertyLayout layout)
{
    const double Limit = 1e9;

    public CustomValue Value { get; } = new(layout.Code, new byte[layout.Size]);

    public double this[string name]
    {
        get
        {
            var (offset, kind) = layout.Fields[name];
            var bytes = Value.Payload.AsSpan(offset);
            return kind == 'b' ? bytes[0] : kind == 'i' ? (double)BinaryPrimitives.ReadInt32BigEndian(bytes) : BinaryPrimitives.ReadSingleBigEndian(bytes);
        }
        set
        {
            var (offset, kind) = layout.Fields[name];
            var bytes = Value.Payload.AsSpan(offset);
            value = Math.Clamp(value, -Limit, Limit);
            if (kind == 'b') bytes[0] = (byte)value;
            else if (kind == 'i') BinaryPrimitives.WriteInt32BigEndian(bytes, (int)value);
            else BinaryPrimitives.WriteSingleBigEndian(bytes, (float)value);
        }
    }

    /// <summary>From a JSON object with the fields' names. A missing field is 0.</summary>
    public static PropertySet Read(PropertyLayout layout, JsonElement json)
    {
        var set = new PropertySet(layout);
        foreach (var name in layout.Fields.Keys)
            if (json.Find(name) is { } value) set[name] = value.GetDouble();

        return set;
    }

    /// <summary>A copy with one field changed.</summary>
    public PropertySet With(string name, double value)
    {
        var copy = new PropertySet(layout);
        Value.Payload.CopyTo(copy.Value.Payload, 0);
        copy[name] = value;
        return copy;
    }
}
