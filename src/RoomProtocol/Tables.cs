namespace RoomProtocol;

/// <summary>Typed reads of a received table. A value of the wrong type makes the whole message malformed.</summary>
public static class Tables
{
    /// <exception cref="InvalidDataException">The value is missing or of another type.</exception>
    public static T Required<T>(this Dictionary<byte, object?> table, byte key) =>
        table.GetValueOrDefault(key) is T value ? value : throw new InvalidDataException("a missing or mistyped field");

    /// <exception cref="InvalidDataException">The value is of another type.</exception>
    public static T Optional<T>(this Dictionary<byte, object?> table, byte key, T defaultValue) =>
        table.GetValueOrDefault(key) is null ? defaultValue : table.Required<T>(key);
}
