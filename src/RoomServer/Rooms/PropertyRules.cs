using System.Text;

namespace RoomServer;

/// <summary>Changes and measures room and player properties.</summary>
static class PropertyRules
{
    /// <summary>The properties after the changes; null values remove their entries.</summary>
    public static Properties Merged(Properties properties, Properties changes)
    {
        var merged = new Properties(properties);
        Merge(changes, merged);
        return changes.Count <= Limits.Properties && merged.Count <= Limits.Properties ? merged : throw new InvalidDataException("too many properties");
    }

    public static void Merge(Properties changes, Properties properties)
    {
        foreach (var (name, value) in changes)
        {
            if (value == null) properties.Remove(name);
            else properties[name] = value;
        }
    }

    /// <summary>An upper bound of the properties' size on the wire.</summary>
    public static int SizeOf(Properties properties) => properties.Sum(entry => SizeOf(entry.Key) + SizeOf(entry.Value));

    static int SizeOf(object? value) => value switch
    {
        string text => Encoding.UTF8.GetByteCount(text) + 5,
        byte[] bytes => bytes.Length + 5,
        null or ValueType => 13,
        _ => throw new InvalidDataException("a property that is not a plain value"),
    };
}
