using System.Buffers.Binary;
using System.Text.Json;

namespace RoomServer;

/// <summary>The values of a plane or a weapon, kept in their wire form.</summary>
sealed class PropertySet(PropertyLayout layout)
{
    const double Limit = 1e9;

    /// <summary>Limits for the values that decide how fast, large and long-lived a plane's shots are in the other players' games. Real values are far inside them.</summary>
    static readonly Dictionary<string, (double Min, double Max)> ranges = new()
    {
        ["MinSpeed"] = (0, 2000),
        ["NormalSpeed"] = (0, 2000),
        ["MaxSpeed"] = (0, 2000),
        ["Speed"] = (100, 10_000),
        ["SpeedUp"] = (0, 10_000),
        ["Distance"] = (0, 5000),
        ["ColliderSize"] = (0, 200),
        ["SparkInterval"] = (0.02, 60),
        ["LiveTime"] = (0, 30),
        ["Sustain"] = (0, 30),
    };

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

    /// <summary>Reads the values from a JSON object with the fields' names. A missing field is 0, and all values are limited to their ranges.</summary>
    public static PropertySet Read(PropertyLayout layout, JsonElement json)
    {
        var set = new PropertySet(layout);
        foreach (var name in layout.Fields.Keys)
        {
            var (min, max) = ranges.GetValueOrDefault(name, (-Limit, Limit));
            set[name] = Math.Clamp(json.Find(name)?.GetDouble() ?? 0, min, max);
        }

        return set;
    }

    public static PropertySet CopyOf(PropertyLayout layout, CustomValue value)
    {
        var copy = new PropertySet(layout);
        value.Payload.CopyTo(copy.Value.Payload, 0);
        return copy;
    }

    /// <summary>A copy with one field changed.</summary>
    public PropertySet With(string name, double value)
    {
        var copy = CopyOf(layout, Value);
        copy[name] = value;
        return copy;
    }
}
